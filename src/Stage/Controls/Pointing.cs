/*
 * Queues input as events and replays them in order of arrival, once per Frame. Move, Press, Wheel,
 * PressKey and Type only append to the waiting list; Frame clears the flags of the last frame,
 * swaps the two lists and gives each event to Take. Take keeps the position and the held states,
 * and passes pointer events to the one Hold, wheel turns to the nearest Scroll, and keys and text
 * to Focused. While Input.Enabled is false the states are still tracked, but nodes hear no more
 * than the end of a running press.
 */
using System.Collections;

namespace Stage;

/// <summary>Gathers input between frames and hands it to the nodes under the pointer.</summary>
static class Pointing
{
    /// <summary>
    /// Measured in a straight line from where the press began: a move by (6, 7), about 9.2, can
    /// still become a click, while (6, 8), exactly 10, starts a drag.
    /// </summary>
    const float DragDistance = 10;
    enum Kind { Move, Press, Release, Wheel, KeyDown, KeyUp, Text }
    readonly record struct Event(Kind Kind, Vector2 At = default, Key Key = default, string? Text = null);

    static readonly int keyCount = Enum.GetValues<Key>().Length;
    /// <summary>
    /// Two lists, so that input queued by a handler while Frame walks one of them lands in the
    /// other and waits for the next frame. Adding to the list being walked would make the foreach
    /// throw.
    /// </summary>
    static List<Event> waiting = [], taken = [];
    /// <summary>
    /// Indexed by the number of the key, so the values of Key have to lie between 0 and keyCount -
    /// 1; others throw.
    /// </summary>
    static readonly BitArray held = new(keyCount);
    static readonly Hold press = new();

    public static Vector2 Position { get; private set; }
    public static bool WasPressed { get; private set; }
    public static bool WasReleased { get; private set; }
    public static bool IsHeld { get; private set; }
    public static BitArray Pressed { get; } = new(keyCount);
    public static BitArray Released { get; } = new(keyCount);
    public static bool IsKeyHeld(Key key) => held[(int)key];
    public static bool AnyPressed => WasPressed || Pressed.HasAnySet();
    public static bool AnyHeld => IsHeld || held.HasAnySet();
    /// <summary>The field that takes what is typed.</summary>
    public static TextInput? Focused { get; private set; }

    public static void Move(Vector2 to) => waiting.Add(new(Kind.Move, to));
    /// <summary>
    /// Carries no place of its own: Take uses the Position left by the moves queued before it, so a
    /// move must be queued ahead of its press.
    /// </summary>
    public static void Press(bool down) => waiting.Add(new(down ? Kind.Press : Kind.Release));
    public static void Wheel(Vector2 by) => waiting.Add(new(Kind.Wheel, by));
    public static void PressKey(Key key, bool down) => waiting.Add(new(down ? Kind.KeyDown : Kind.KeyUp, Key: key));
    public static void Type(string text) => waiting.Add(new(Kind.Text, Text: text));

    public static void Frame()
    {
        // These hold for one frame only. A press and release queued together leave both true while
        // IsHeld is already false again, so a quick tap is not missed.
        WasPressed = WasReleased = false;
        Pressed.SetAll(false);
        Released.SetAll(false);
        // Repeating this in each frame does no harm, as the first Cancel leaves the Hold empty.
        if (!Input.Enabled) press.Cancel(Position);
        // Done before the events, so that no key reaches a field that has stopped.
        if (Focused != null && (!Focused.IsRunning || !Focused.Interactable)) Focus(null);
        (waiting, taken) = (taken, waiting);
        foreach (var e in taken) Take(e);
        taken.Clear();
    }

    static void Take(in Event e)
    {
        switch (e.Kind)
        {
            case Kind.Move:
                var delta = e.At - Position;
                Position = e.At;
                if (delta != Vector2.Zero) press.Move(Position, delta);
                break;
            // A second press without a release between matches no case and is dropped.
            case Kind.Press when !IsHeld:
                WasPressed = IsHeld = true;
                // Begin gives null when no usable field was hit, so a press anywhere else ends the
                // editing.
                if (Input.Enabled) Focus(press.Begin(Position));
                break;
            case Kind.Release when IsHeld:
                WasReleased = true;
                IsHeld = false;
                if (Input.Enabled) press.End(Position);
                else press.Cancel(Position);
                break;
            case Kind.Wheel when Input.Enabled:
                Drawing.Hit(Position)?.Node.GetAbove<Scroll>()?.Turn(e.At);
                break;
            case Kind.KeyDown:
                var isRepeat = held[(int)e.Key];
                held[(int)e.Key] = true;
                // The key counts as held by now but is not entered in Pressed, which keeps it from
                // also serving as a shortcut elsewhere.
                if (e.Key == Key.Escape && Input.Enabled && Focused != null)
                {
                    Focus(null); // and nobody else hears of the key
                    break;
                }
                // Repeats of a held key are left out of Pressed but still reach the field below,
                // so a held Backspace goes on deleting.
                if (!isRepeat) Pressed[(int)e.Key] = true;
                // Control and Alt together are AltGr, which writes letters.
                if (Input.Enabled) Focused?.Take(e.Key, held[(int)Key.Control] && !held[(int)Key.Alt], held[(int)Key.Shift]);
                break;
            case Kind.KeyUp:
                if (held[(int)e.Key]) Released[(int)e.Key] = true;
                held[(int)e.Key] = false;
                break;
            case Kind.Text when Input.Enabled:
                Focused?.Insert(e.Text!);
                break;
        }
    }

    /// <summary>The field that had the focus ends its editing.</summary>
    public static void Focus(TextInput? field)
    {
        // Pressing the focused field again must stop here, or BeginEditing would throw its caret
        // to the end.
        if (Focused == field) return;
        var old = Focused;
        // Changed before EndEditing, so listeners to Ended already see the new field.
        Focused = field;
        old?.EndEditing();
        field?.BeginEditing();
    }

    /// <summary>
    /// Drops everything without telling anyone: no field gets EndEditing and no node a PointerUp.
    /// </summary>
    public static void Reset()
    {
        waiting.Clear();
        taken.Clear();
        press.Clear();
        held.SetAll(false);
        Pressed.SetAll(false);
        Released.SetAll(false);
        Position = default;
        WasPressed = WasReleased = IsHeld = false;
        Focused = null;
        Input.Enabled = true;
    }

    /// <summary>The nearest node upwards with a component that overrides one of the hooks.</summary>
    public static Node? Taker(Node? node, Hook hooks)
    {
        for (; node != null; node = node.Parent)
            foreach (var component in node.Components)
                if (component.IsRunning && component.Hooks.Has(hooks)) return node;
        return null;
    }

    /// <summary>One press of the pointer, from its down to its up.</summary>
    sealed class Hold
    {
        /// <summary>
        /// Found separately at the press, so they can be three nodes: a button takes the click
        /// while the list around it takes the drag. Null means that nobody is to be told.
        /// </summary>
        Node? taker, clicked, dragged;
        Vector2 start;
        bool isDragging;

        /// <summary>Gives the input field that was hit, if any.</summary>
        public TextInput? Begin(Vector2 at)
        {
            Clear();
            start = at;
            if (Drawing.Hit(at) is not { } hit) return null;
            clicked = Taker(hit.Node, Hook.Click);
            dragged = Taker(hit.Node, Hook.DragStart | Hook.Drag | Hook.DragEnd);
            // A node that wants only the up is the fallback; it is then sent a down that it does
            // not override.
            taker = Taker(hit.Node, Hook.PointerDown) ?? Taker(hit.Node, Hook.PointerUp);
            var field = hit.Node.GetAbove<TextInput>();
            Tell(taker, Hook.PointerDown, new(at, at, Vector2.Zero));
            return field is { IsRunning: true, Interactable: true } ? field : null;
        }

        public void Move(Vector2 at, Vector2 delta)
        {
            if (dragged == null || !Input.Enabled) return;
            var p = new Pointer(at, start, delta);
            if (!isDragging)
            {
                if (Vector2.Distance(at, start) < DragDistance) return;
                isDragging = true;
                // A drag never ends in a click, even when it returns to where it began.
                clicked = null;
                // A node that takes both, such as a slider, keeps the press and hears its
                // PointerUp in End.
                if (taker != dragged)
                {
                    // Whoever drags takes the press over, so that a button in a list rises again.
                    Tell(taker, Hook.PointerUp, p);
                    taker = null;
                }
                Tell(dragged, Hook.DragStart, p);
            }
            Tell(dragged, Hook.Drag, p);
        }

        public void End(Vector2 at)
        {
            var p = new Pointer(at, start, Vector2.Zero);
            // Copied before Clear, so that a handler that cancels the press finds it empty and
            // nobody is told twice.
            var (up, click, drag) = (taker, clicked, isDragging ? dragged : null);
            Clear();
            // Tested before the up is told, as its handlers may move or hide what lies under the
            // pointer. Releasing over another node gives no click.
            var isClick = click != null && Drawing.Hit(at) is { } hit && Taker(hit.Node, Hook.Click) == click;
            Tell(up, Hook.PointerUp, p);
            if (isClick) Tell(click, Hook.Click, p);
            Tell(drag, Hook.DragEnd, p);
        }

        /// <summary>The up without a click.</summary>
        public void Cancel(Vector2 at)
        {
            clicked = null;
            if (taker != null || dragged != null) End(at);
        }

        public void Clear()
        {
            taker = clicked = dragged = null;
            isDragging = false;
        }

        static void Tell(Node? node, Hook hook, in Pointer p)
        {
            if (node == null) return;
            // By index, as a listener may add a component to the node.
            for (int i = 0, count = node.Components.Count; i < count && i < node.Components.Count; i++)
                if (node.Components[i] is { IsRunning: true } component) component.Tell(hook, p);
        }
    }
}
