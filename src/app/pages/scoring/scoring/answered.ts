/** What a dialog handed back. Those that are cancelled with "false" give nothing, like the others. */
export async function answered<Answer>(asked: Promise<unknown>): Promise<Answer | undefined> {
  return ((await asked) || undefined) as Answer | undefined;
}
