namespace Hemline;

/// For managers that have a part in what the player hears when she signs in. She herself and her items are there by then.
public interface ILogin
{
    void LogIn(LoginResponseData_Player login);
}

/// For managers that keep something which the server changes. Her items are up to date by then.
public interface IChanges
{
    void Take(UpdatePlayer_Data changes);
}
