namespace Hemline;

/// What rankings tell of somebody, whatever she has been measured by.
public interface IContestant
{
    string openid { get; }
    string nickname { get; }
    string hashkey { get; }
    int exp { get; }
    int headframe { get; }
}
