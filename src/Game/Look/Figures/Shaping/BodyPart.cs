namespace Vantrel.Kickvale;

/// <summary>The pieces that make up a figure; each deforms in its own way.</summary>
internal enum BodyPart { Head, Ears, Shirt, Collar, Arms, Palms, Fingers, Thumbs, Shorts, Knees, Socks, Boots }
