/*
 * Adds the buttons that open web pages of the current channel: two surveys and the community. A
 * shared helper supplies tap and visibility, and reads the page at each call. None of them is
 * shown during a platform review.
 */
import { GlobalData } from '../../core/record/global-data';
import type { Channel } from '../../login/platform/platform-config';
import { PlatformManager } from '../../login/platform/platform-manager';
import { HttpUtils } from '../../net/http-utils';
import { type MainButton, mainButtons } from '../../ui/main-screen/main-buttons';
import './icons';

/**
 * Accepts only channel keys that end in "Page" or "PageAbroad", such as surveyPage and
 * surveyPageAbroad, so a misspelled key doesn't compile.
 */
type WebPageKey = Extract<keyof Channel, `${string}Page${'' | 'Abroad'}`>;

/** Properties of a button that opens a web page. Hidden if the channel has no such page. */
const webPageButton = (page: WebPageKey, isOffered: () => boolean): Pick<MainButton, 'onTap' | 'isShown'> => ({
  onTap: () => HttpUtils.openWebUrl(PlatformManager.channel[page] ?? ''),
  isShown: () => !!PlatformManager.channel[page] && isOffered(),
});

const isPublicVersion = () => !PlatformManager.platformReview_native;

mainButtons.add('btnSurveyNode', {
  order: 800,
  icon: 'write',
  text: 'Survey',
  ...webPageButton('surveyPage', () => isPublicVersion() && GlobalData.playerData.gm <= 0),
});
mainButtons.add('btnSurvey_hw', {
  order: 810,
  icon: 'opinion',
  text: 'Opinion',
  ...webPageButton('surveyPageAbroad', isPublicVersion),
});
mainButtons.add('btnCommunity', {
  order: 800,
  place: 'town',
  icon: 'friends',
  text: 'Join Us',
  ...webPageButton('communityPage', isPublicVersion),
});
