/*
 * Runs on import: it registers the currency icons, adds their names to the shared `Icons` type and
 * then links picture names to icons. The order matters to a reader only in that `iconsByItem`
 * refers to icons by name.
 */
import { pictureNames } from '../kit/frames';
import { addIcons } from '../kit/icon-names';

/** Icons of currencies that only some features use. */
const currencyIcons = addIcons({
  goblinCoin: ['goblin-head', 'leaf'],
  guildGearPoint: ['star-medal', 'gold'],
  transmogCoin: ['coins', 'amethyst'],
  braveMedal: ['medal', 'gold'],
  friendshipToken: ['shaking-hands', 'mint'],
  dragonCoin: ['spiked-dragon-head', 'ember'],
  realmCoin: ['magic-gate', 'sapphire'],
  templeInsignia: ['ancient-columns', 'gold'],
  originCrystal: ['crystal-growth', 'sapphire'],
  conquerPoint: ['conqueror', 'ruby'],
  battleHonour: ['crossed-axes', 'steel'],
  guildContribution: ['vertical-banner', 'mint'],
  braveProve: ['ribbon-medal', 'gold'],
});

type CurrencyIcons = typeof currencyIcons;
/**
 * Merges the names into the interface, so a new entry in `currencyIcons` extends the type without
 * a second list.
 */
declare module '../kit/icon-names' {
  interface Icons extends CurrencyIcons {}
}

/** Icons by the ids of the items that stand for the currencies. */
const iconsByItem = {
  10009: 'goblinCoin',
  10017: 'guildGearPoint',
  10023: 'transmogCoin',
  10034: 'braveMedal',
  10035: 'friendshipToken',
  10036: 'dragonCoin',
  10037: 'realmCoin',
  10039: 'templeInsignia',
  11001: 'honour',
  11003: 'originCrystal',
  11004: 'conquerPoint',
  11005: 'battleHonour',
  20001: 'guildContribution',
  20006: 'levelUp',
  I0020013: 'braveProve',
} as const;
// Item 10009, for example, makes `pub_money_10009` stand for `goblinCoin`.
for (const [id, icon] of Object.entries(iconsByItem)) pictureNames.add(`pub_money_${id}`, icon);
