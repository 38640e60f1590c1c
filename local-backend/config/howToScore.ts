/** The guide that the app shows beside a scorecard. */
export const HOW_TO_SCORE = `## Ten points for the winner

Each round is judged on its own. Whoever won it gets **10 points**, the other one **9 or fewer**.

| Round | Score |
| --- | --- |
| Close, but won | 10 – 9 |
| Won with a knockdown | 10 – 8 |
| Two knockdowns | 10 – 7 |
| Nobody was better | 10 – 10 |

## What to look for

1. **Clean punches** that land count most, and hard ones more than light ones.
2. **Effective aggression:** going forward only counts when it leads to punches that land.
3. **Ring generalship:** who decides where and how the round is fought?
4. **Defence:** making the other one miss.

## After the last bell

Add up the rounds. Compare with the judges, and with the other fans.
`;
