namespace Hemline;

/// What the player has asked of the server. If no answer came, it may have been done all the same. So when she asks for just that again,
/// the letter keeps its sequence: the server gives its first answer, and she sees what she has already paid for.
sealed class AskedCall(Request request, string device, string sequence)
{
    /// The server remembers its answers for longer.
    const int Seconds = 600;

    readonly long time = Clock.Now;

    /// From then on, asking again means this call: it has failed, or she has been let go before it could.
    double meantFrom;

    /// The computer has slept over it: how old it is, no clock can say.
    bool wasTooLate;

    Task<string>? answer;

    public string Sequence => sequence;

    /// How often she has asked.
    public int Times { get; private set; }

    public bool IsMeantBy(Request next, string nextDevice) => Clock.Time >= meantFrom - Loop.Rounding && (wasTooLate || Clock.Now - time < Seconds) && nextDevice == device
        && next.Method == request.Method && next.Form.Count == request.Form.Count && !next.Form.Except(request.Form).Any();

    /// A letter under way is repeated by itself: whoever has been let go and asks again waits for the same answer.
    public Task<string> Ask(Func<Task<string>> send)
    {
        Times++;
        meantFrom = wasTooLate ? Clock.Time : Clock.Time + UI_APILoading.Longest;
        return answer = answer is { IsCompleted: false } ? answer : send();
    }

    public void HasFailed() => meantFrom = Clock.Time;
    public void WasTooLate() => (meantFrom, wasTooLate) = (Clock.Time, true);
    public void IsAnswered() => meantFrom = double.PositiveInfinity;
}
