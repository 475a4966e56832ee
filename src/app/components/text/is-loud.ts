/**
 * Whether a text is written in capitals. Such texts are shown in small letters by the class "ordinary"; short forms
 * like "MVP" stay as they are.
 */
export const isLoud = (text: string): boolean => /^[A-Z ]{4,}$/.test(text);
