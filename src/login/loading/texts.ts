/*
 * Holds the texts of the loading screen and finds the reason for a refused login. A code is looked
 * up in the error table at the moment of the call, so the same code can give the general text
 * before the tables are loaded and its own text afterwards. That is why callers pass on a function
 * and ask for the text late.
 */
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { escapeRich } from '../../engine/rich-text/parse';
import type { RefusalRow } from '../../net/refusals';

/**
 * Created together with the module, before any rows need to exist, as rows are read only in
 * loginRefusalText.
 */
const refusalTable = table<RefusalRow>(DataFileName.ErrorData);

/**
 * Also shown when the first connection fails, where there is no code to look up.
 */
export const NO_LINK_TEXT = 'Failed to link to server';

/** Reason why the server refuses the login. As long as the tables aren't loaded, a general text. */
export const loginRefusalText = (code: number): string => escapeRich(refusalTable.get(code)?.desc ?? NO_LINK_TEXT);

/** Tips on the loading screen, in the order of the game's own list. */
export const LoadingTips: readonly string[] = [
  'Adventure Gear is just as important as DG Gear!',
  "Always running low on backpacks? You can put Gear you don't want to Dissolve into storage",
  "Getting spiked by monsters again? Check your stamina to see if it's too low.",
  "Remember to check your food Reserves when you're being attacked by monsters.",
  "Don't want your triple red Gear anymore? If you don't want it, you can transfer it to the new Gear through the Refine in the crafting",
  'Heroic copies will drop epic Gear!',
  'In addition to Gear, all of your possessions are shared among characters in the same service',
  'You can transfer unwanted unbound Gear to other characters through the bank',
  'You can save your skill order and talent configuration in Skill Sets',
  'You can also drag and drop skills in the battle interface',
  'Collecting collectibles can greatly increase the battle power of all characters!',
  'Please speak kindly, I want to be a good person',
  'Click on the mini-map to display a larger map',
  'Remember to upgrade your frequently used skills!',
  'If you already have a “Battle Roar” buff on your body, this type of skill will not be automatically released on the skill bar as a priority.',
  'The avatars, titles, and skins you have unlocked are shared between characters in the same service!',
];
