import { expect, test } from '@playwright/test';

const title = (name: string) => ({ name, exact: true });

test.describe('Getting around', () => {
  test('back closes what is in front, one thing at a time', async ({ page }) => {
    await page.goto('/');
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('button', title('Feedback')).click();
    await expect(page).toHaveURL(/\/feedback$/);

    await page
      .getByRole('button', { name: /Network status/ })
      .last()
      .click();
    await expect(page.getByRole('alertdialog')).toContainText('You are online');
    await page.goBack();
    await expect(page.getByRole('alertdialog')).toBeHidden();
    await expect(page).toHaveURL(/\/feedback$/);

    await page.goBack();
    await expect(page).toHaveURL(/\/overview$/);
    await page.getByRole('button', { name: 'Menu' }).click();
    await expect(page.getByRole('button', title('Results'))).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('button', title('Results'))).toBeHidden();
    await expect(page).toHaveURL(/\/overview$/);
  });

  test('a link opens its page, and a reload stays there', async ({ page }) => {
    await page.goto('/whatsnew');
    await expect(page.getByText("What's New")).toBeVisible();
    await page.reload();
    await expect(page.getByText("What's New")).toBeVisible();
  });
});
