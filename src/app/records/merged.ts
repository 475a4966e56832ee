type Values = Record<string, string | number | null | undefined>;

/**
 * For a form that replaces a whole record. Keeps what somebody else has saved since the form was opened, except where
 * this form was changed too. `before` is the record that the form was opened with; `now` is the stored one, if there is
 * one. `sent` is what this form has sent so far: when only the reply was lost, the stored value is its own, and the user
 * may have put it back since.
 */
export function merged<Answers extends object>(
  filledIn: Answers,
  before: object,
  now = before,
  sent: readonly Answers[] = [],
): Answers {
  const [known, stored] = [before as Values, now as Values];
  const values = Object.entries(filledIn as Values).map(([key, value]) => {
    const isOwn = (sent as readonly Values[]).some((answers) => isSame(answers[key], stored[key]));
    const isTheirs = key in stored && isSame(value, known[key]) && !isSame(stored[key], known[key]) && !isOwn;
    return [key, isTheirs ? stored[key] : value];
  });
  return Object.fromEntries(values) as Answers;
}

/** Some numbers come as texts, and a value that isn't set may be ''. */
const isSame = (one: Values[string], other: Values[string]) => `${one ?? ''}` === `${other ?? ''}`;
