namespace Hemline;

/// How long something lasts before it starts anew, always at midnight.
public enum Every { Never, Day, Week }
