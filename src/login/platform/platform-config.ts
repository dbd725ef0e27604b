import { type ChannelName, KRTNVS_MIN_SERVER, TAP_MAX_SERVER } from './platform';

/** Text before and after the number of a server that has no name of its own. */
export interface ServerNaming {
  prefix?: string;
  suffix?: string;
}

export interface ServerNames {
  one?: ServerNaming;
  /** Name of a range in the server list. */
  range?: ServerNaming;
  /** Second group of servers: after server `after`, the numbers begin again with other names. */
  second?: { after: number; one: ServerNaming; range: ServerNaming };
}

/** Differences between the channels, such as app stores, through which the game is published. */
export interface Channel {
  isMiniGame?: boolean;
  /** Whether the channel belongs to the overseas edition. */
  isHaiwai?: boolean;
  /** Whether players without a character get a random one without being asked. */
  autoCreate?: boolean;
  /** Index of the logo in the login scenes. `logoByFlag` holds the logos of apps that have a flag. */
  logo: number;
  logoByFlag?: Readonly<Record<string, number>>;
  /** Text at the bottom of the server list: the game's registration number, if the channel needs one. */
  filing: string;
  /** Whether the channel has to show the registration number and the minimum age. */
  isFiled?: boolean;
  /** Web page on which players can look up the registration number. */
  filingPage?: string;
  ageTips: string;
  serverNames: ServerNames;
  /** Whether the server list leaves out test servers. */
  hidesTestServers?: boolean;
  /** Latest build number that is too old: players of such apps have to update first. */
  outdatedVersion?: number;
  endpoints: string;
  userAgreementUrl: string;
  privacyPolicyUrl: string;
  /** Web pages: a survey about the game, the survey for players abroad, and the players' community. */
  surveyPage?: string;
  surveyPageAbroad?: string;
  communityPage?: string;
  /** Name of the game in the feed of its host. */
  feedContent?: string;
  /** Whether the settings show the terms as web pages within the game. */
  hasTermsPages?: boolean;
  channelId: string;
}

const defaultChannel: Channel = {
  logo: 1,
  filing: 'Take breaks and rest your eyes',
  ageTips: `1. This game is for players aged 12 and over.
2. It tells of a world of paper and ink, where players walk, gather, craft and fight. Nothing in it is a model for real life.
3. Players can talk to each other. Please be kind, and keep your name, address and passwords to yourself.
4. Some things in the game cost real money. If you are under age, ask your parents first.
5. Take a break every hour: the world will wait for you.`,
  serverNames: {},
  endpoints: '/api/',
  userAgreementUrl: 'https://vellicorn.example.com/user-agreement',
  privacyPolicyUrl: 'https://vellicorn.example.com/privacy-policy',
  surveyPage: '/api/survey',
  channelId: '',
};

const registrationFields = { filing: 'Filed under 2026-0417', isFiled: true };
const registrationPage = 'https://filing.example.com/2026-0417';
const wechatNames: ServerNames = { one: { prefix: '微信', suffix: 'Zone' } };
const quickNames: ServerNames = { one: { prefix: 'Data Wipe', suffix: 'Zone' } };
const firstServers = 'Rurovir Uvevozizer';
const secondServers = { one: { prefix: 'Rud Evadaz' }, range: { prefix: 'Rud Evadaz', suffix: '' } };

/** Settings of each channel. Screens check the property that they need, never the channel. */
export const PlatformConfig: Readonly<Record<ChannelName, Channel>> = {
  qovextap: {
    ...defaultChannel,
    serverNames: { one: { prefix: firstServers }, second: { after: TAP_MAX_SERVER, ...secondServers } },
    outdatedVersion: 112,
  },
  qovexwx: { ...defaultChannel, isMiniGame: true, serverNames: wechatNames },
  qovexwxmj: { ...defaultChannel, isMiniGame: true, logo: 2, serverNames: wechatNames },
  qovexhy: { ...defaultChannel, serverNames: quickNames },
  qovexalipay: { ...defaultChannel, ...registrationFields, filingPage: registrationPage, isMiniGame: true },
  qovexdxmj: { ...defaultChannel, isMiniGame: true, autoCreate: true, logo: 3, feedContent: 'vellicorn' },
  qovexoppo: { ...defaultChannel, ...registrationFields, isMiniGame: true },
  qovexvivo: { ...defaultChannel, ...registrationFields, isMiniGame: true },
  qovexzhibo: { ...defaultChannel, isMiniGame: true, hidesTestServers: true },
  vuskquick: {
    ...defaultChannel,
    ...registrationFields,
    filingPage: registrationPage,
    serverNames: quickNames,
    userAgreementUrl: '/api/terms?kind=0',
    privacyPolicyUrl: '/api/terms?kind=1',
    hasTermsPages: true,
    channelId: '54',
  },
  xiaomiquick: { ...defaultChannel, ...registrationFields, isMiniGame: true },
  krtnvs: {
    ...defaultChannel,
    logoByFlag: { '0': 0 },
    serverNames: {
      one: { prefix: firstServers },
      range: { prefix: firstServers, suffix: '' },
      second: { after: KRTNVS_MIN_SERVER, ...secondServers },
    },
  },
  vellicorn: {
    ...defaultChannel,
    isHaiwai: true,
    surveyPageAbroad: 'https://vellicorn.example.com/survey',
    communityPage: 'https://vellicorn.example.com/community',
  },
  web: { ...defaultChannel, isMiniGame: true, logo: 2 },
  brask: defaultChannel,
};
