#version 330
#include "figure.glsl"
