namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>A point of coloured light that warms whatever stands near it.</summary>
internal readonly record struct Lamp(float X, float Y, float Reach, SKColor Colour, float Power, float Height = 50);
