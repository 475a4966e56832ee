/*
 * The test changes a player's profile picture three times and inspects the very image that the app
 * sends. A picture of known colours is drawn in the browser, handed to the file chooser and
 * cropped in a different way each time. The body of the request is then decoded to its size and
 * the colours near its left and right edges.
 */
import { expect, type Page, test } from './league.ts';
import { answer, signIn } from './steps.ts';

/** The left half is red, the right half blue. */
function drawPicture(page: Page, width: number, height: number): Promise<string> {
  return page.evaluate(
    ([width, height]) => {
      const canvas = new OffscreenCanvas(width, height);
      const context = canvas.getContext('2d')!;
      context.fillStyle = 'red';
      context.fillRect(0, 0, width, height);
      context.fillStyle = 'blue';
      context.fillRect(width / 2, 0, width / 2, height);
      // Only plain values can leave the page, so the bytes travel as base64 text and become a
      // buffer again in the test.
      return canvas
        .convertToBlob()
        .then((blob) => blob.arrayBuffer())
        .then((bytes) => btoa(String.fromCharCode(...new Uint8Array(bytes))));
    },
    [width, height] as const,
  );
}

function describePicture(page: Page, address: string) {
  return page.evaluate(async (address) => {
    const picture = await createImageBitmap(await (await fetch(address)).blob());
    const { width, height } = picture;
    const context = new OffscreenCanvas(width, height).getContext('2d')!;
    context.drawImage(picture, 0, 0);
    // Takes one pixel at half height and asks which colour is stronger, so small shifts from
    // scaling or compression do no harm.
    const colour = (x: number) => {
      const [red = 0, , blue = 0] = context.getImageData(x, height / 2, 1, 1).data;
      return red > blue ? 'red' : 'blue';
    };
    return `${width} x ${height}, ${colour(10)} to ${colour(width - 10)}`;
  }, address);
}

test('a new profile picture is cropped by hand, to 600 x 600 at most', async ({ page }) => {
  await signIn(page, 'pia');
  await page.goto('/profile');

  const send = async (crop: () => Promise<void>) => {
    const change = page.getByRole('button', { name: 'Change the picture' });
    await expect(change, 'the page that was replaced is gone').toHaveCount(1);
    await change.click();
    // The wait starts before the click, or the event could be missed.
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Gallery' }).click();
    const buffer = Buffer.from(await drawPicture(page, 900, 300), 'base64');
    await (await chooser).setFiles({ name: 'team.png', mimeType: 'image/png', buffer });
    await expect(page.getByRole('button', { name: 'Use picture' })).toBeEnabled();
    await crop();
    const sent = page.waitForRequest('**/savePlayerProfilePhoto.do*');
    await page.getByRole('button', { name: 'Use picture' }).click();
    return describePicture(page, (await sent).postData()!);
  };

  // A square cut from a picture 300 high is at most 300 wide, so it has been enlarged. It spans
  // the border of the colours at 450.
  expect(await send(() => Promise.resolve())).toBe('600 x 600, red to blue');
  const zoomOut = async () => {
    await page.getByRole('slider', { name: 'Zoom' }).fill('0');
    // "Back" asks before the picture is lost.
    await page.goBack();
    await answer(page, 'Keep');
  };
  // Zoomed out, the whole picture is sent: 900 x 300 shrinks by a third to 600 x 200.
  expect(await send(zoomOut)).toBe('600 x 200, red to blue');

  const moveLeft = () => page.getByRole('group', { name: 'Picture' }).evaluate((frame) => frame.scrollTo(0, 0));
  // From the left edge the square ends at 300 at the latest, short of the blue half.
  expect(await send(moveLeft)).toBe('600 x 600, red to red');
});
