#version 330
#define CLOSE
#define WEATHER
#include "pitch.glsl"
