/** Words in capitals are shown with the class "ordinary". Short forms like "MVP" stay as they are. */
export const isLoud = (text: string): boolean => /^[A-Z ]{4,}$/.test(text);
