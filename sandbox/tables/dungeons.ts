/*
 * Adds the coins, tickets and keys that dungeons and raids use, and the help texts for the dialogs
 * around them. Passages that several dialogs need are kept in lists and spread into each text, so
 * they must be defined above the calls, which run on load. Some floor limits of the Secret Realm
 * are read from realmRules; the other numbers are written out by hand.
 */
import { realmRules } from './dungeons/realm.ts';
import { addGoods, itemSources, TICKET } from './items.ts';
import { addHelpText } from './rules.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['10009', 2, 'Goblin coin', 'fire_coin0'],
  ['10036', 3, 'Black Dragon coin', 'shadow_coin1', { desc: 'You earn these in raids in the Stacks. Spend them at the raid merchant.' }],
  ['10037', 2, 'Realm coin', 'ice_coin1', { desc: 'You earn these on floors of the Secret Realm. Spend them at its merchant.' }],
  ['10039', 4, "Ancient Temple Lord's Insignia", 'badge3', { desc: 'You earn these in raids in the Stable. Spend them at the raid merchant.' }],
  ['I0020001', 2, 'Good Broom', 'broom1', { ...TICKET, desc: 'Lets you sweep a dungeon that you have cleared.', ways: [itemSources.dailyQuests] }],
  ['I0020002', 2, 'Raid Ticket', 'raid_ticket', { ...TICKET, desc: 'Pays for one more raid run when the free ones of the week are used up.', ways: [itemSources.workshop] }],
  ['I0020003', 1, 'Dungeon Ticket', 'ticket1', { ...TICKET, desc: 'Lets one player into a heroic dungeon.', ways: [itemSources.dailyQuests, itemSources.workshop] }],
  ['I0020004', 2, 'Group Ticket', 'ticket2', { ...TICKET, desc: 'Lets one player into the Secret Realm.', ways: [itemSources.dailyQuests, itemSources.workshop] }],
  ['I0020016', 3, 'Twisted Key', 'twisted_key2', { ...TICKET, desc: 'Opens your own chest from the last boss of a heroic dungeon.', ways: [['Dungeons', 'mainbottom', '0']] }],
  ['I0020008', 3, 'Abyss Ticket', 'abyss_ticket2', { ...TICKET, desc: 'Works like a Raid Ticket, for raids in the abyss.', ways: [itemSources.workshop] }],
]);

// All hours, entries and levels here are fixed words in the text, so they have to be edited along
// with the rules they describe. Empty strings part the sections, while a break inside a paragraph
// is written as a tag. Each colour tag is closed within the string that opens it.
addHelpText('guize_long', 'The Silent Barrow', [
  '<color=#F1FF57>Opening</color>',
  'The barrow opens every evening at <color=#2EEF15>eight</color> and closes at ten. If you are inside by then, you can finish your fight.',
  '',
  '<color=#F1FF57>Entry</color>',
  'Two entries a day are free. Each further one costs a Raid Ticket.<br/>A team has three to five players. All of them must have reached level 15.',
  '',
  '<color=#F1FF57>Guards</color>',
  'Six guards stand in the outer rooms. Fight them in any order, but each one that falls wakes the next.',
  'The <color=#FF5A75>Hollow Guard</color> can only be hurt from behind. The <color=#FF5A75>Dusk Moths</color> follow the light: put out the braziers before you go on.',
  '',
  '<color=#F1FF57>The Barrow King</color>',
  'He calls his guards back three times. Break the seals on the floor while he does, or all of them return.',
  'At half health he puts on the crown. From then on, shields don’t stop his blows.',
  '',
  '<color=#F1FF57>Rewards</color>',
  'Everyone who has fought gets a share. The first victory of each week gives twice as much.',
  '<color=#2EEF15>Moon Shards can be traded.<br/>Gear from the barrow is bound to whoever picks it up.</color>',
  'If your bag is full, the rewards come by mail and wait there for seven days.',
]);

/** Help about the settings of a team. */
const teamSettingsHelp = [
  '<color=#F1FF57>Approval</color>',
  'Approve each player yourself, set a password, or let anybody join.',
  '',
  '<color=#F1FF57>Leader mode</color>',
  'You need five clears of this dungeon first. The others follow you all the way, and the chests open after the last boss.',
];

/** Help about the loot modes for items from bosses, in dungeons and in raids. */
export const lootModes = [
  '<color=#F1FF57>Loot mode</color>',
  'Roll: everybody rolls dice for each item. Need beats Greed.',
  'Bid: the highest bidder gets the item, and the others share the price.',
];

// The line on Solo continues the list of loot modes, so it must follow directly, before the empty
// string. It isn't part of lootModes itself because that list also covers raids.
addHelpText('createHeroFuben', 'A team of your own', [
  ...lootModes,
  'Solo: only your partners come along, and the entry costs twice as many tickets.',
  '',
  ...teamSettingsHelp,
]);

// Three of the floor numbers come from realmRules, so this text follows when they change. The
// sentence describes three stretches: open floors, floors within reach of the best one, and single
// steps. It makes sense only while rangeFloor1 is below rangeFloor2. Floor 8 for the challenges is
// typed in and has to be updated by hand.
addHelpText('createHeroMiJingFuben', 'A team for the Secret Realm', [
  '<color=#F1FF57>Floor</color>',
  `The first ${realmRules.rangeFloor1} floors are open to all. After that you can enter up to ${realmRules.addFloor2} floors above your best one in that dungeon. From floor ${realmRules.rangeFloor2} on, you can only enter the next one.`,
  '',
  '<color=#F1FF57>Challenge</color>',
  'From floor 8 on you can turn on the season’s challenges. They make the floor harder, and have a ranking of their own.',
  '',
  ...teamSettingsHelp,
]);

// For a cleared dungeon of level 20, this means a sweep for gold and a Good Broom from level 25,
// and a free one from level 30. The broom is the item I0020001 above; if its name changes, this
// text must change as well.
addHelpText('commonmeeting', 'Normal dungeons', [
  'Go in alone as often as you like, for free.',
  'On the first run of the day bosses drop Gear and give XP.',
  'Five levels above a dungeon you have cleared, you can sweep it instead of your first run of the day. That costs gold and a <color=#2EEF15>Good Broom</color>. Ten levels above, it is free.',
]);

// Tickets and keys are counted separately. Somebody who finishes three runs in a day pays two
// Dungeon Tickets, and two Twisted Keys if they open their own chest each time. The shared chest
// costs no key, but can be empty if the team isn't full.
addHelpText('heromeeting', 'Heroic dungeons', [
  'You go in as a team of five. Each of you pays a <color=#2EEF15>Dungeon Ticket</color>, but the first run of the day is free.',
  'The bosses are stronger and have more attacks. They leave a chest on every run. The larger your team, the less often it is empty: a full team always finds something.',
  'The last boss also has a chest for each of you. The first of the day is free, each further one costs a <color=#2EEF15>Twisted Key</color>.',
  'Nobody to go with? Hire partners, or tap "Match" to find a team.',
]);

// The colours carry meaning here and aren't just emphasis: they tell the reader which sign stands
// for which role, so they have to match the signs in the list of teams.
addHelpText('meeting', 'Team Finder', [
  'These teams still have room. The coloured signs show their members: <color=#8BE7FF>tanks</color>, <color=#2EEF15>healers</color> and <color=#FF5A75>damage dealers</color>.',
  'Teams with a padlock need a password. For others you apply, and the leader decides.',
]);
