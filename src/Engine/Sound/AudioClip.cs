namespace Hemline;

/// A sound as it was delivered. Loops go on from the first to the second sample.
public sealed record AudioClip(string Path, string File, float Seconds, int LoopStart, int LoopEnd);
