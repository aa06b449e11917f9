namespace Hemline;

/// What the player has asked of the server. If no answer came, it may have been done all the same. So when she asks for just that again,
/// the letter keeps its sequence: the server gives its first answer, and she sees what she has already paid for.
sealed class AskedCall(Request request, string sequence)
{
    /// The server remembers its answers for longer.
    const int Seconds = 600;

    readonly long time = Clock.Now;

    public string Sequence => sequence;
    public bool IsUnanswered { get; set; }

    public bool IsMeantBy(Request next) => IsUnanswered && Clock.Now - time < Seconds
        && next.Method == request.Method && next.Form.Count == request.Form.Count && !next.Form.Except(request.Form).Any();
}
