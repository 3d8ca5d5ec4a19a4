#version 330
#define WEATHER
#include "pitch.glsl"
