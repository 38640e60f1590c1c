import type { Page } from '@playwright/test';
import { expect, openAs, test, type Services } from '../services';

async function ask<Data>(services: Services, path: string): Promise<Data> {
  const response = await fetch(`${services.url}/live/api/v2/mobile${path}`);
  return ((await response.json()) as { data: Data }).data;
}

type Boxer = { first_name: string; last_name: string; image_thumb: string };

const facesOfBoxers = async (services: Services) =>
  (await ask<Boxer[]>(services, '/boxers?type=all&limit=1000')).map((boxer) => [
    `${boxer.first_name} ${boxer.last_name}`,
    boxer.image_thumb,
  ]);

const picturesOfProducts = async (services: Services) =>
  (await ask<{ title: string; image_thumb_url: string }[]>(services, '/products?limit=100')).map((product) => [
    product.title,
    product.image_thumb_url,
  ]);

const lists = [
  { address: '/', tab: 'tab_bar_boxers', list: 'boxers_list_p4p', name: 'boxer_item', ownPictures: facesOfBoxers },
  { address: '/shop', list: 'shop_products', name: 'product_card', ownPictures: picturesOfProducts },
];

async function scroll(page: Page, distance: number) {
  await page.mouse.move(195, 600);
  for (let done = 0; done < distance; done += 100) {
    await page.mouse.wheel(0, 100);
    await page.waitForTimeout(16);
  }
}

for (const { address, tab, list, name, ownPictures } of lists) {
  test(`a picture that is slow or fails leaves no other in its place: ${name}`, async ({
    page,
    services,
    expectFailedRequests,
  }) => {
    expectFailedRequests();
    const own = Object.fromEntries(await ownPictures(services)) as Record<string, string | undefined>;
    await openAs(page, 'june', address);
    if (tab) await page.getByTestId(tab).click();
    const rows = page.getByTestId(list).getByTestId(name);
    await expect(page.getByTestId(list).locator('img').first()).toBeVisible();
    const findMistaken = () =>
      rows.evaluateAll(
        (all, pictures) =>
          all.flatMap((row) => {
            const shown = Object.keys(pictures).find((title) => row.textContent?.includes(title)) ?? '';
            const images = [...(row.querySelector('img') ? row : row.parentElement!).querySelectorAll('img')];
            return images.filter(({ src }) => src !== pictures[shown]).map(({ src }) => `${shown}: ${src}`);
          }),
        own,
      );
    const first = await rows.first().textContent();
    await page.route(/\.jpg/, () => {});
    await scroll(page, 1000);
    expect(await findMistaken()).toEqual([]);
    await page.unroute(/\.jpg/);
    await page.route(/\.jpg/, (route) => route.abort());
    await scroll(page, 1000);
    expect(await findMistaken()).toEqual([]);
    expect(await rows.allTextContents()).not.toContain(first);
  });
}
