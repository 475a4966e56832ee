/**
 * Lets the user choose a file, or with `capture` take a new one with the camera, where there is one. Browsers open the
 * chooser only on a tap, so call it soon after one. Undefined when nothing was chosen.
 */
export function chooseFile({ accept = '', capture = false } = {}): Promise<File | undefined> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = accept;
  input.hidden = true;
  if (capture) input.setAttribute('capture', 'environment');
  // Some browsers close their file chooser when the input isn't part of the page.
  document.body.append(input);
  return new Promise<File | undefined>((resolve) => {
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
    input.click();
  }).finally(() => input.remove());
}

/** The file as "data:<its type>;base64,<its bytes>". */
export function dataUrl(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error!);
    reader.readAsDataURL(file);
  });
}
