#version 330
#define CLOSE
#include "pitch.glsl"
