namespace Vantrel.Kickvale;

/// <summary>The pieces that a figure is made of; each bends in its own way.</summary>
internal enum BodyPart { Head, Ears, Shirt, Collar, Arms, Palms, Fingers, Thumbs, Shorts, Knees, Socks, Boots }
