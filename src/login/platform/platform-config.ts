import { type ChannelName, KRTNVS_MIN_SERVER, TAP_MAX_SERVER } from './platform';

/** What stands round the number of a server that has no name of its own. */
export interface Naming {
  prefix?: string;
  suffix?: string;
}

export interface ServerNames {
  one?: Naming;
  /** A range in the list of servers. */
  range?: Naming;
  /** After this server the numbers begin again, under other names. */
  second?: { after: number; one: Naming; range: Naming };
}

export interface Channel {
  isMiniGame?: boolean;
  isHaiwai?: boolean;
  /** Who has no character gets one without being asked. */
  autoCreate?: boolean;
  /** One of the four logos. Some programs of a channel, known by their flag, have another one. */
  logo: number;
  logoByFlag?: Readonly<Record<string, number>>;
  /** What the server list says at its foot: the number under which the game is filed, where it needs one. */
  filing: string;
  /** The channel has to show the filing, and from which age on the game may be played. */
  isFiled?: boolean;
  /** Where the number can be looked up. */
  filingPage?: string;
  ageTips: string;
  serverNames: ServerNames;
  /** Servers under test stay out of the list. */
  hidesTestServers?: boolean;
  /** Programs up to this version must be replaced first. */
  outdatedVersion?: number;
  endpoints: string;
  userAgreementUrl: string;
  privacyPolicyUrl: string;
  /** Pages of the web: what players think of the game, the same for those abroad, and their community. */
  surveyPage?: string;
  surveyPageAbroad?: string;
  communityPage?: string;
  /** The game in the feed of its host. */
  feedContent?: string;
  /** The settings show these pages, within the game. */
  hasTermsPages?: boolean;
  channelId: string;
}

const usual: Channel = {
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

const filed = { filing: 'Filed under 2026-0417', isFiled: true };
const filingPage = 'https://filing.example.com/2026-0417';
const wechatNames: ServerNames = { one: { prefix: '微信', suffix: 'Zone' } };
const quickNames: ServerNames = { one: { prefix: 'Data Wipe', suffix: 'Zone' } };
const firstServers = 'Rurovir Uvevozizer';
const secondServers = { one: { prefix: 'Rud Evadaz' }, range: { prefix: 'Rud Evadaz', suffix: '' } };

/** In what the channels differ. Screens ask for the property they need, never for the channel. */
export const PlatformConfig: Readonly<Record<ChannelName, Channel>> = {
  qovextap: {
    ...usual,
    serverNames: { one: { prefix: firstServers }, second: { after: TAP_MAX_SERVER, ...secondServers } },
    outdatedVersion: 112,
  },
  qovexwx: { ...usual, isMiniGame: true, serverNames: wechatNames },
  qovexwxmj: { ...usual, isMiniGame: true, logo: 2, serverNames: wechatNames },
  qovexhy: { ...usual, serverNames: quickNames },
  qovexalipay: { ...usual, ...filed, filingPage, isMiniGame: true },
  qovexdxmj: { ...usual, isMiniGame: true, autoCreate: true, logo: 3, feedContent: 'vellicorn' },
  qovexoppo: { ...usual, ...filed, isMiniGame: true },
  qovexvivo: { ...usual, ...filed, isMiniGame: true },
  qovexzhibo: { ...usual, isMiniGame: true, hidesTestServers: true },
  vuskquick: {
    ...usual,
    ...filed,
    filingPage,
    serverNames: quickNames,
    userAgreementUrl: '/api/terms?kind=0',
    privacyPolicyUrl: '/api/terms?kind=1',
    hasTermsPages: true,
    channelId: '54',
  },
  xiaomiquick: { ...usual, ...filed, isMiniGame: true },
  krtnvs: {
    ...usual,
    logoByFlag: { '0': 0 },
    serverNames: {
      one: { prefix: firstServers },
      range: { prefix: firstServers, suffix: '' },
      second: { after: KRTNVS_MIN_SERVER, ...secondServers },
    },
  },
  vellicorn: {
    ...usual,
    isHaiwai: true,
    surveyPageAbroad: 'https://vellicorn.example.com/survey',
    communityPage: 'https://vellicorn.example.com/community',
  },
  web: { ...usual, isMiniGame: true, logo: 2 },
  brask: usual,
};
