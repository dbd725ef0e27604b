import { arenaTexts } from './arenas';
import { auctionTexts } from './auction';
import { bonfireTexts } from './bonfire';
import { dungeonTexts } from './dungeons';
import { eliteTexts } from './elites';
import { embassyTexts } from './embassy';
import { enhancingTexts } from './enhancing';
import { fameTexts } from './fame';
import { formatTexts } from './formats';
import { gainTexts } from './gains';
import { guildTexts } from './guild';
import { hostClubTexts } from './host-clubs';
import { hostingTexts } from './hosting';
import { itemTexts } from './items';
import { listTexts } from './lists';
import { lookTexts } from './looks';
import { mentorTexts } from './mentor';
import { mountTexts } from './mounts';
import { playerMenuTexts } from './player-menu';
import { raceTexts } from './races';
import { rankingTexts } from './ranking';
import { realmTexts } from './realm';
import { refusalTexts } from './refusals';
import { runeTexts } from './runes';
import { scoreTexts } from './scores';
import { shopTexts } from './shops';
import { skillTexts } from './skills';
import { socialTexts } from './social';
import { talentTexts } from './talents';
import { tipTexts } from './tips';
import { tradingTexts } from './trading';
import { travelTexts } from './travel';

/** All texts that are shared by several screens or come with placeholders. `StringUtils.formatStr` replaces these. */
export const LanguageConst = {
  ...arenaTexts,
  ...auctionTexts,
  ...bonfireTexts,
  ...dungeonTexts,
  ...eliteTexts,
  ...embassyTexts,
  ...enhancingTexts,
  ...fameTexts,
  ...formatTexts,
  ...gainTexts,
  ...guildTexts,
  ...hostClubTexts,
  ...hostingTexts,
  ...itemTexts,
  ...listTexts,
  ...lookTexts,
  ...mentorTexts,
  ...mountTexts,
  ...playerMenuTexts,
  ...raceTexts,
  ...rankingTexts,
  ...realmTexts,
  ...refusalTexts,
  ...runeTexts,
  ...scoreTexts,
  ...shopTexts,
  ...skillTexts,
  ...socialTexts,
  ...talentTexts,
  ...tipTexts,
  ...tradingTexts,
  ...travelTexts,
} as const;
