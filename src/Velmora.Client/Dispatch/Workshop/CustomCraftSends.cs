namespace Velmora.Dispatch.Workshop;

/// <summary>Equipment of one's own design, and what events let one make.</summary>
public static class CustomCraftSends;
