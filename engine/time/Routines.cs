/*
 * Steps coroutines from one yield to the next. Start runs a body at once up to its first wait;
 * Resume advances the innermost enumerator, and WaitsFor files the routine by what it yielded: in
 * the waiting list, the frame-end list or another routine's followers. RunDue and RunFrameEnd pick
 * it up from the two lists; RunDue compares entries with Time.Frame, so the frame must have
 * advanced first. A stopped routine may stay in a list, but its Running flag makes every loop pass
 * over it.
 */
using System.Collections;

namespace Gridora.Engine;

/// <summary>The coroutine scheduler: resumes routines whose wait is over, in the order in which they began waiting.</summary>
static class Routines
{
    record struct Waiting(Routine? Routine, object? For, int FromFrame);

    static readonly List<Waiting> waiting = [];
    static List<Routine> atFrameEnd = [];
    static List<Routine> nextFrameEnd = [];
    static int lastPass;

    static Routines() => Statics.OnReset(() =>
    {
        waiting.Clear();
        atFrameEnd.Clear();
        nextFrameEnd.Clear();
        lastPass = 0;
    });

    /// <summary>
    /// The frame of the next RunDue. In frame 7 it is 7 until that frame's pass begins and sets
    /// lastPass, and 8 from then on.
    /// </summary>
    static int NextPass => lastPass == Time.Frame ? Time.Frame + 1 : Time.Frame;

    internal static Routine Start(Component owner, IEnumerator body)
    {
        var routine = new Routine(owner, body);
        if (!owner.Alive() || owner.Node is not { IsLive: true, Active: true })
        {
            Log.Warning($"{owner.Node.Path}: a routine was started on an inactive object and does not run");
            routine.Running = false;
            return routine;
        }

        // Must precede Resume: a body that finishes in its first step is taken off this list by
        // Leave, and would otherwise be added after its end.
        owner.Routines.Add(routine);
        Resume(routine);
        return routine;
    }

    /// <summary>Stops a routine. If it is executing, it continues to its next yield.</summary>
    internal static void Stop(Routine routine)
    {
        // Followers are not cleared, so a second Stop would queue them again.
        if (!routine.Running)
            return;
        Leave(routine);
        // Followers continue in the next pass, not inside the Stop call. After a normal end,
        // IsLastPart resumes them directly.
        foreach (var follower in routine.Followers)
            waiting.Add(new Waiting(follower, null, NextPass));
    }

    internal static void StopAll(Component owner)
    {
        // Iterates over a copy, because Stop removes the routine from the owner's list.
        foreach (var routine in owner.Routines.ToArray())
            Stop(routine);
    }

    /// <summary>Resumes the routines whose wait is over.</summary>
    internal static void RunDue()
    {
        lastPass = Time.Frame;
        // Entries added during the pass lie beyond this count and are left for a later one.
        var count = waiting.Count;
        for (var i = 0; i < count; i++)
        {
            var (routine, reason, from) = waiting[i];
            if (routine is { Running: true } && (from > Time.Frame || !IsOver(routine, reason)))
                continue;
            // Blanked, not removed, so that the indexes hold while resumed code appends entries.
            // Entries of stopped routines end here too.
            waiting[i] = default;
            if (routine is { Running: true })
                Resume(routine);
        }

        waiting.RemoveAll(w => w.Routine is null);
    }

    /// <summary>Resumes the routines waiting for the end of the frame. One that begins such a wait now resumes in the next frame.</summary>
    internal static void RunFrameEnd()
    {
        (atFrameEnd, nextFrameEnd) = (nextFrameEnd, atFrameEnd);
        // After the swap, routines resumed here register in the other list, so this one doesn't
        // change during the loop.
        foreach (var routine in atFrameEnd)
            if (routine.Running)
                Resume(routine);
        atFrameEnd.Clear();
    }

    static bool IsOver(Routine routine, object? reason)
    {
        try
        {
            return reason switch
            {
                Wait wait => wait.IsOver,
                IOperation operation => operation.IsDone,
                _ => true,
            };
        }
        catch (Exception e)
        {
            Fail(routine, e);
            // The entry stays for now; Fail has stopped the routine, so the next pass drops it.
            return false;
        }
    }

    static void Resume(Routine routine)
    {
        while (routine.Running)
        {
            var part = routine.Parts.Peek();
            bool more;
            try
            {
                more = part.MoveNext();
            }
            catch (Exception e)
            {
                Fail(routine, e);
                return;
            }

            // The step may have stopped its own routine; what it yielded is then ignored.
            if (!routine.Running)
                return;
            if (more ? WaitsFor(routine, part.Current) : IsLastPart(routine))
                return;
        }
    }

    /// <summary>Registers what a routine waits for. False if it can continue immediately.</summary>
    static bool WaitsFor(Routine routine, object? reason)
    {
        switch (reason)
        {
            // Must come before the general Wait case, which would put it in the waiting list.
            case Wait wait when wait == Wait.EndOfFrame:
                nextFrameEnd.Add(routine);
                return true;
            case Routine other:
                if (other.Running)
                    other.Followers.Add(routine);
                // A routine that has already ended causes no wait: the caller's loop goes straight
                // on.
                return other.Running;
            case IEnumerator inner:
                routine.Parts.Push(inner);
                return false;
            case IOperation:
                // Can be checked in this frame's pass if that is still to come, whereas null and
                // Wait take until the next frame at least.
                waiting.Add(new Waiting(routine, reason, NextPass));
                return true;
            case null or Wait:
                waiting.Add(new Waiting(routine, reason, Time.Frame + 1));
                return true;
            default:
                Fail(routine, new ArgumentException($"A routine can't wait for a {reason.GetType().Name}"));
                return true;
        }
    }

    static bool IsLastPart(Routine routine)
    {
        // When an inner enumerator ends, the one that yielded it continues in the same frame.
        routine.Parts.Pop();
        if (routine.Parts.Count > 0)
            return false;
        Leave(routine);
        foreach (var follower in routine.Followers)
            Resume(follower);
        return true;
    }

    static void Fail(Routine routine, Exception e)
    {
        Log.Error(e, routine.Owner.Node.Path);
        Stop(routine);
    }

    static void Leave(Routine routine)
    {
        routine.Running = false;
        routine.Owner.Routines.Remove(routine);
    }
}
