#version 330
#define IS_HEAD
#include "figure.glsl"
