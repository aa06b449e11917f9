/*
 * Works out an attribute's value at a moment and writes it into the target element as text. Show
 * turns seconds into a share of the run, At finds the numbers for that share, and Write makes them
 * text that SvgNode can read again.
 */
using System.Globalization;

namespace Hemline.ContentBuilding;

/// Moves one attribute of an element through its values.
sealed class SvgAnimation
{
    readonly SvgNode target;
    readonly string attribute;
    readonly string? type, before;
    readonly float[][] values;
    readonly float[] times;
    readonly double begin, duration;
    readonly bool jumps, repeats, stays;

    public SvgAnimation(SvgNode target, SvgNode animation)
    {
        this.target = target;
        attribute = animation["attributeName"] ?? "";
        // Taken before the first Show overwrites it. Null means that the attribute was absent, and
        // setting null removes it again.
        before = target[attribute];
        type = animation["type"];
        values = [.. (animation["values"] ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(SvgNode.ToNumbers)];
        (jumps, repeats, stays) = (animation["calcMode"] == "discrete", animation["repeatCount"] == "indefinite", animation["fill"] == "freeze");
        (begin, duration) = (animation.Number("begin"), animation.Number("dur"));
        // Without keyTimes the values are spread evenly: three stand at 0, 0.5 and 1, or at 0, 1/3
        // and 2/3 if they jump, so that the last gets its time, too.
        times = animation["keyTimes"] is { } written
            ? [.. written.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(time => SvgNode.ToNumber(time))]
            : [.. Enumerable.Range(0, values.Length).Select(step => (float)step / Math.Max(1, jumps ? values.Length : values.Length - 1))];
    }

    public void Show(double seconds)
    {
        var done = (seconds - begin) / duration;
        // With begin 1 and duration 2, second 4 gives 1.5, which is 0.5 of the second run.
        if (repeats && done > 0) done %= 1;
        target[attribute] = done < 0 || done >= 1 && !stays ? before : Write(At((float)Math.Min(done, 1)));
    }

    float[] At(float done)
    {
        var step = Math.Max(0, Array.FindLastIndex(times, time => time <= done));
        if (jumps || step == values.Length - 1) return values[step];
        // With times 0, 0.5, 1 and values 0, 10, 20, a share of 0.6 gives step 1 and 0.2 of the
        // way on: 12.
        var share = (done - times[step]) / (times[step + 1] - times[step]);
        return [.. values[step].Zip(values[step + 1], (from, to) => from + (to - from) * share)];
    }

    string Write(float[] numbers)
    {
        // In a culture with decimal commas, 0,5 would be read back as two numbers.
        var written = string.Join(' ', numbers.Select(number => number.ToString(CultureInfo.InvariantCulture)));
        return type == null ? written : $"{type}({written})";
    }
}
