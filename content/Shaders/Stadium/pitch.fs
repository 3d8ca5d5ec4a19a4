#version 330
#include "pitch.glsl"
