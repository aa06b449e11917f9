namespace Hemline.Tests;

static class ErrorOutput
{
    /// What goes there while this is done, and not to whoever runs the tests.
    public static string Of(Action action)
    {
        var (before, said) = (Console.Error, new StringWriter());
        Console.SetError(said);
        try
        {
            action();
        }
        finally
        {
            Console.SetError(before);
        }
        return $"{said}";
    }
}
