/*
 * Tells whether the topic asks for this attribute; without a topic it doesn't.
 */
namespace Hemline;

public partial class Virtue
{
    bool IsAsked => topic?.Contains(virtue.Id) == true;
}
