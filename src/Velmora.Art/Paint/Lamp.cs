namespace Velmora.Art;

using SkiaSharp;

/// <summary>A coloured light. Everything near it takes some of its colour.</summary>
internal readonly record struct Lamp(float X, float Y, float Reach, SKColor Colour, float Power, float Height = 50);
