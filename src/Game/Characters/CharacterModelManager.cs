namespace Hemline;

/// Knows the figures that are on the screen.
public sealed class CharacterModelManager : Manager<CharacterModelManager>
{
    readonly List<CharacterModel> living = [];

    /// The newest one that shows her, or null.
    public CharacterModel? GetCharacterModel(CharacterBase character) => living.FindLast(model => !model.Ended && model.Character == character);

    internal void Add(CharacterModel model)
    {
        living.RemoveAll(other => other.Ended);
        living.Add(model);
    }
}
