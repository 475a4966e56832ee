let awaited = 0;

/** Marks what somebody waits for: an answer of the service, a page on its way. */
export async function waited<Value>(work: Promise<Value>): Promise<Value> {
  awaited++;
  try {
    return await work;
  } finally {
    awaited--;
  }
}

/** When nobody has waited for anything for so many milliseconds. What isn't needed yet leaves the network free until then. */
export async function whenQuiet(time = 300) {
  for (let quiet = 0; awaited || quiet < time; quiet = awaited ? 0 : quiet + 100) {
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
}
