namespace Stage;

/// <summary>Small sprites that fly. Showing plays them from the start, hiding removes them. Templates set how they fly.</summary>
public sealed class Particles : Graphic
{
    struct Bit
    {
        public Vector2 At, Speed;
        public float Age, Life, Size, Angle, Spin;
        public int Look;
        public Color Color;
    }

    Bit[] bits = [];
    int living;
    float due;
    double time;
    long since;

    public Particles() => Hits = false;

    public Color StartColor { get; set; } = Color.White;
    /// <summary>Each bit takes one of them.</summary>
    public Sprite[] Sprites { get; set; } = [];
    /// <summary>How many live at the most.</summary>
    public int Most { get; set; } = 40;
    /// <summary>How many appear at once at the start.</summary>
    public int Burst { get; set; }
    /// <summary>How many appear in a second.</summary>
    public float Rate { get; set; }
    /// <summary>How long new ones appear; 0 without end.</summary>
    public float Seconds { get; set; }
    /// <summary>From and to, of which each bit takes its own part.</summary>
    public Vector2 Life { get; set; } = new(0.6f, 1.2f);
    public Vector2 Force { get; set; } = new(100, 300);
    /// <summary>Degrees from the right, counter-clockwise.</summary>
    public Vector2 Direction { get; set; } = new(0, 360);
    public Vector2 Scale { get; set; } = new(0.5f, 1);
    public Vector2 Spin { get; set; }
    /// <summary>Added to the speed each second.</summary>
    public Vector2 Pull { get; set; }
    /// <summary>Part of the speed that is lost each second.</summary>
    public float Drag { get; set; }
    /// <summary>Size at the end of the life, as a part of that at its start.</summary>
    public float EndScale { get; set; } = 1;
    /// <summary>Part of the life after which it fades.</summary>
    public float FadesFrom { get; set; } = 0.6f;
    /// <summary>They appear anywhere in the node's rectangle, not only in its middle.</summary>
    public bool FromArea { get; set; }
    /// <summary>Colours of which each bit takes one, times StartColor.</summary>
    public Color[] Colors { get; set; } = [];

    public bool IsPlaying { get; private set; }

    public void Play()
    {
        if (bits.Length != Most) bits = new Bit[Most];
        (living, due, time, since, IsPlaying) = (0, 0, 0, Clock.Frame, true);
        for (var i = 0; i < Burst; i++) Emit();
    }

    /// <summary>Lets the living ones end.</summary>
    public void Stop() => IsPlaying = false;

    internal override void Switched(bool on)
    {
        base.Switched(on);
        if (on)
        {
            Animations.Shown.Add(this);
            Play();
        }
        else
        {
            Animations.Shown.Remove(this);
            (living, IsPlaying) = (0, false);
        }
    }

    internal override void Step()
    {
        if (since == Clock.Frame) return;
        var delta = Clock.Delta;
        for (var i = living - 1; i >= 0; i--)
        {
            ref var bit = ref bits[i];
            bit.Age += delta;
            if (bit.Age >= bit.Life) { bits[i] = bits[--living]; continue; }
            bit.Speed += Pull * delta - bit.Speed * Math.Min(1, Drag * delta);
            bit.At += bit.Speed * delta;
            bit.Angle += bit.Spin * delta;
        }
        if (!IsPlaying) return;
        time += delta;
        for (due += Rate * delta; due >= 1; due--) Emit();
        if (Seconds > 0 && time >= Seconds || Rate <= 0 && living == 0) IsPlaying = false;
    }

    void Emit()
    {
        if (living >= bits.Length) return;
        var (sin, cos) = MathF.SinCos(Pick(Direction) * (MathF.PI / 180));
        var area = Node.Area;
        bits[living++] = new()
        {
            At = FromArea ? new(area.X + area.Width * Random.Shared.NextSingle(), area.Y + area.Height * Random.Shared.NextSingle()) : area.Center,
            Speed = new Vector2(cos, sin) * Pick(Force), Life = Pick(Life), Size = Pick(Scale), Spin = Pick(Spin),
            Angle = Spin == Vector2.Zero ? 0 : 360 * Random.Shared.NextSingle(),
            Look = Sprites.Length > 0 ? Random.Shared.Next(Sprites.Length) : 0,
            Color = Colors.Length > 0 ? Colors[Random.Shared.Next(Colors.Length)] * StartColor : StartColor,
        };
    }

    /// <summary>Looks alone: not from the game's chance, which a seed repeats.</summary>
    static float Pick(Vector2 range) => range.X + (range.Y - range.X) * Random.Shared.NextSingle();

    protected override void Draw(IPainter painter)
    {
        if (Sprites.Length == 0) return;
        var (view, tint) = (View, Tint);
        for (var i = 0; i < living; i++)
        {
            ref readonly var bit = ref bits[i];
            var way = bit.Age / bit.Life;
            var size = bit.Size * (1 + (EndScale - 1) * way);
            var fade = way <= FadesFrom ? 1 : (1 - way) / (1 - FadesFrom);
            var (sin, cos) = MathF.SinCos(bit.Angle * (MathF.PI / 180));
            DrawSprite(painter, Sprites[bit.Look], new Matrix3x2(cos * size, sin * size, -sin * size, cos * size, bit.At.X, bit.At.Y) * view,
                bit.Color * tint with { A = bit.Color.A * tint.A * fade });
        }
    }
}
