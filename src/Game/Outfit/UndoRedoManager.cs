namespace Hemline;

public interface IUndoRedoAction
{
    void Undo();
    void Redo();
}

/// What the player changed on a figure, to take back and do again.
public sealed class UndoRedoManager : Manager<UndoRedoManager>
{
    public const int StackMaxSize = 10;

    /// The newest comes last.
    readonly List<IUndoRedoAction> done = [], undone = [];

    public int UndoCount => done.Count;
    public int RedoCount => undone.Count;

    /// Remembers a change that has just been made.
    public void AddAction(IUndoRedoAction action)
    {
        undone.Clear();
        if (done.Count == StackMaxSize) done.RemoveAt(0);
        done.Add(action);
        DressingEvents.UndoRedo_Stack_Changed_Event.Fire();
    }

    public void Undo() => Move(done, undone, action => action.Undo());
    public void Redo() => Move(undone, done, action => action.Redo());

    public void Clear()
    {
        done.Clear();
        undone.Clear();
        DressingEvents.UndoRedo_Stack_Changed_Event.Fire();
    }

    static void Move(List<IUndoRedoAction> from, List<IUndoRedoAction> to, Action<IUndoRedoAction> code)
    {
        if (from.Count == 0) return;
        var action = from[^1];
        from.RemoveAt(from.Count - 1);
        AudioManager.Instance.PlaySound("sound/effects/undo");
        code(action);
        to.Add(action);
        DressingEvents.UndoRedo_Stack_Changed_Event.Fire();
    }
}

/// Some pieces went on, and others came off for them.
public sealed record EquipOnAction(int CharacterId, IEnumerable<EquipItem>? NewEquips, IEnumerable<EquipItem>? OldEquips) : IUndoRedoAction
{
    public void Undo() => Replace(NewEquips, OldEquips);
    public void Redo() => Replace(OldEquips, NewEquips);

    void Replace(IEnumerable<EquipItem>? old, IEnumerable<EquipItem>? equips) =>
        DressingEvents.Equip_Replace_Many_Event.Fire(new(this, CharacterId, old ?? [], equips ?? []));
}

/// A whole suit went on. The list of clothes shows which one is worn.
public sealed record EquipSuitOnAction(
    int CharacterId, int NewSuitID, IEnumerable<EquipItem> NewEquips, int OldSuitID, IEnumerable<EquipItem> OldEquips) : IUndoRedoAction
{
    public void Undo() => Replace(NewEquips, OldEquips, OldSuitID);
    public void Redo() => Replace(OldEquips, NewEquips, NewSuitID);

    void Replace(IEnumerable<EquipItem> old, IEnumerable<EquipItem> equips, int suit)
    {
        DressingEvents.Equip_Replace_Many_Event.Fire(new(this, CharacterId, old, equips));
        if (UIManager.GetUI<UI_EquipList>() is { } list) list.CurrentSuitID = suit;
    }
}
