/*
 * Checks when alerts and the share sheet report back: the tests step the host after each answer or
 * opening, and only then expect the listener to have been called.
 */
using Gridora.Engine;
using Gridora.Tests.Engine;
using Gridora.Tests.Text;

namespace Gridora.Tests.Services;

public class AlertTest : EngineTest
{
    readonly List<string> answers = [];

    public AlertTest() => TextTest.LoadFonts();

    [Fact]
    public void Answers_come_after_the_question_one_alert_at_a_time()
    {
        Alert.Open("", "Do you want to leave?", "No", "Yes");
        // This one waits behind the first alert. After Yes and one step it is in front, and C is
        // one of its labels.
        Alert.Open("Third", "And now?", "A", "B", "C");
        Alert.Answered += answers.Add;
        Host.Step();
        Assert.Empty(answers);

        Host.Answer("Yes");
        Host.Step();
        Assert.Equal(["Yes"], answers);
        Host.Answer("C");
        Host.Step();
        Assert.Equal(["Yes", "C"], answers);
        // Both alerts are answered by now, so no question is left to take a label.
        Assert.Throws<InvalidOperationException>(() => Host.Answer("C"));
    }

    [Fact]
    public void The_back_key_answers_the_alert_and_nothing_behind()
    {
        Alert.Answered += answers.Add;
        Alert.Open("", "Leave?", "No", "Yes");
        Host.Back();
        // The open alert consumed the key and took its first label as the answer.
        Assert.False(Input.Back);
        Host.Step();
        Assert.Equal(["No"], answers);
        Host.Back();
        Assert.True(Input.Back);
    }

    [Fact]
    public void Sharing_copies_the_link_and_says_later_that_it_is_over()
    {
        ShareSheet.Open("https://example.com/a", () => answers.Add("closed"));
        Assert.Equal((0, "https://example.com/a"), (answers.Count, Input.Clipboard));
        Host.Step();
        Assert.Equal(["closed"], answers);
    }
}
