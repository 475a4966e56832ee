/*
 * Renders a link inside `Markup` and checks the address it ends up with: paths without a site get
 * the club's, addresses that lack only the scheme get https, and whole ones stay as written, also
 * `tel:`.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { SETTINGS } from '../../settings/settings';
import { Markup } from './markup';

const { resourceUrl: SITE } = SETTINGS;

it.each([
  ['/news.do?x=1', `${SITE}/news.do?x=1`],
  ['crests/7.svg', `${SITE}/crests/7.svg`],
  ['http://club.example/1', 'http://club.example/1'],
  ['//club.example/1', 'https://club.example/1'],
  ['www.club.example/1', 'https://www.club.example/1'],
  ['tel:+15550100200', 'tel:+15550100200'],
])('an article names %s and leads to %s', (written, address) => {
  const fixture = TestBed.createComponent(Markup);
  fixture.componentRef.setInput('text', `<a href="${written}">More</a>`);
  fixture.detectChanges();
  expect((fixture.nativeElement as Element).querySelector('a')!.getAttribute('href')).toBe(address);
});
