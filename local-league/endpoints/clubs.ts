/*
 * Answers requests about clubs, sponsors, photo albums, news and articles. Clubs come from the
 * league's own collection, the other contents mostly from constant lists, several of them kept per
 * club. Their entries carry no ids: a reply numbers them from 1 by their place in the list, and a
 * later request sends that number back. Changing the order of a list therefore changes which
 * album, news item or article an id means.
 */
import type { ArticleRecord, NewsRecord, PhotoAlbumRecord } from '../../src/app/records/media.ts';
import { isNamed } from '../../src/app/records/players.ts';
import type { Written } from '../../src/app/records/reading.ts';
import type { SponsorRecord } from '../../src/app/records/series.ts';
import type { ClubRecord } from '../../src/app/records/users.ts';
import type { Call, Endpoints } from '../http/call.ts';
import { type Club, LEAGUE } from '../league/clubs.ts';
import { dayFromToday, longDate } from '../league/dates.ts';
import { type Album, ALBUMS, ARTICLES, type Moment, NEWS, SPONSORS } from '../league/news.ts';

export const CLUB_INFO: Endpoints = {
  getSearchClubLite: (call) => {
    const record = (club: Club): Written<ClubRecord> => ({
      ...club,
      logoURL: `${call.request.origin}/resource/clubs/${club.clubId}.svg`,
    });
    // A club id in the call decides alone; the search text only counts without one.
    const matching = (club: Club) =>
      call.clubId ? club.clubId === call.clubId : isNamed(club.name, call.text('searchIndex'));
    // A limit of 0 becomes undefined, which keeps the whole list, whereas slice(0, 0) would return
    // nothing.
    return [...call.league.clubs.all().values()]
      .filter(matching)
      .slice(0, call.id('limitItems') || undefined)
      .map(record);
  },

  getSponsors: (call) => {
    if (call.clubId !== LEAGUE) return [];
    // The picture goes by position: the third sponsor gets /sponsors/3.svg.
    return SPONSORS.map(({ link }, index): SponsorRecord => ({ link, imagePath: `/sponsors/${index + 1}.svg` }));
  },

  getPhotoAlbums: (call) => {
    return albumsOf(call).map((album, index): PhotoAlbumRecord => ({
      albumId: index + 1,
      name: album.name,
      date: longDate(dayOf(call, album)),
      noOfPhotos: album.scenes.length,
      coverPhoto: photosOf(album)[0],
    }));
  },

  // Album 1 is at index 0. A number outside the list finds undefined, which photosOf turns into an
  // empty list.
  getPhotoAlbum: (call) => ({ photos: photosOf(albumsOf(call)[call.id('albumId') - 1]) }),

  getAdForMobileByClub: (call) => ({
    MOBILE_APP: { id: 1, imageUrl: `${call.request.origin}/resource/sponsors/1.svg` },
  }),

  'app/media/getNews': (call) =>
    (NEWS[call.clubId] ?? [])
      .map((news, index) => ({ ...news, newsId: index + 1, day: dayOf(call, news) }))
      .filter(({ newsId }) => !call.id('newsId') || newsId === call.id('newsId'))
      .sort((a, b) => b.day.localeCompare(a.day))
      .map(({ newsId, title, text, image }): NewsRecord => ({ newsId, title, news: text, image })),

  'app/media/getArticles': (call) =>
    (ARTICLES[call.clubId] ?? [])
      .map(({ title, text, image }, index): ArticleRecord => ({ articleId: index + 1, title, article: text, image }))
      .filter(({ articleId }) => !call.id('articleId') || articleId === call.id('articleId')),
};

const albumsOf = (call: Call) => ALBUMS[call.clubId] ?? [];
const photosOf = (album?: Album) => (album?.scenes ?? []).map((scene) => ({ imagePath: `/scenes/${scene}.svg` }));

/** "" when the match has been deleted. */
function dayOf(call: Call, moment: Moment): string {
  // Counted back from the day of the request, so a moment with daysAgo 3 is three days old
  // whenever somebody asks.
  if ('daysAgo' in moment) return dayFromToday(-moment.daysAgo);
  return call.league.match(moment.matchId)?.fixture.day ?? '';
}
