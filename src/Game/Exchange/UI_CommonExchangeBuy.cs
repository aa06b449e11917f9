namespace Hemline;

public partial class UI_CommonExchangeBuy
{
    int num = 1;

    int Most => Math.Max(1, ware.Most);

    protected override string? WhyOver => ware.WhyOver;

    /// Whatever the server refuses, she finds the question as it was.
    async void Exchange()
    {
        await Call(ware.Exchange(num));
        if (ware.RunsOut) Close();
    }
}
