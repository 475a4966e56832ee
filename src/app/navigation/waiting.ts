let awaited = 0;

/** Counts work that the user waits for, like a reply or a page that is loading. */
export async function waited<Value>(work: Promise<Value>): Promise<Value> {
  awaited++;
  try {
    return await work;
  } finally {
    awaited--;
  }
}

/**
 * Resolves when the user has waited for nothing for `time` milliseconds. Code that isn't needed yet is loaded only
 * then.
 */
export async function whenQuiet(time = 300) {
  for (let quiet = 0; awaited || quiet < time; quiet = awaited ? 0 : quiet + 100) {
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
}
