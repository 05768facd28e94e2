namespace QX.Tools;

/// <summary>Turns its node at an even rate; stopped, it snaps back.</summary>
public class Rotates : Component
{
    public enum Axis { X, Y, Z }

    public bool ISROTATE;
    [FromTemplate] Axis axis = Axis.Z;
    [FromTemplate] float speedRotate = -800;
    Vector3 curRotationSpeed;

    public void RunRotate() => ISROTATE = true;
    public void StopRotate() => ISROTATE = false;

    public virtual void SetAxisRotate(Axis axis) => curRotationSpeed = axis switch
    {
        Axis.X => new(speedRotate, 0, 0),
        Axis.Y => new(0, speedRotate, 0),
        Axis.Z => new(0, 0, speedRotate),
        _ => curRotationSpeed,
    };

    protected override void OnFixedStep()
    {
        if (!ISROTATE)
        {
            Node.LocalAngle = 0;
            return;
        }
        SetAxisRotate(axis);
        Node.LocalAngle += curRotationSpeed.Z * Clock.FixedStep;    // a flat scene turns about z alone
    }
}
