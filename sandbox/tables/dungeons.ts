import { realm } from './dungeons/realm.ts';
import { addGoods, from, TICKET } from './items.ts';
import { addRule } from './rules.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['10009', 2, 'Goblin coin', 'fire_coin0'],
  ['10036', 3, 'Black Dragon coin', 'shadow_coin1', { desc: 'Raids in the Stacks leave them. The merchant of the raids takes them.' }],
  ['10037', 2, 'Realm coin', 'ice_coin1', { desc: 'For floors of the Secret Realm. Its merchant takes them.' }],
  ['10039', 4, "Ancient Temple Lord's Insignia", 'badge3', { desc: 'Raids in the Stable leave them. The merchant of the raids takes them.' }],
  ['I0020001', 2, 'Good Broom', 'broom1', { ...TICKET, desc: 'Sweeps a dungeon that you know well.', ways: [from.dailyQuests] }],
  ['I0020002', 2, 'Raid Ticket', 'raid_ticket', { ...TICKET, desc: 'One more run of a raid, when you have had those of the week.', ways: [from.workshop] }],
  ['I0020003', 1, 'Dungeon Ticket', 'ticket1', { ...TICKET, desc: 'Opens the door for one.', ways: [from.dailyQuests, from.workshop] }],
  ['I0020004', 2, 'Group Ticket', 'ticket2', { ...TICKET, desc: 'Lets one of a group into the Secret Realm.', ways: [from.dailyQuests, from.workshop] }],
  ['I0020016', 3, 'Twisted Key', 'twisted_key2', { ...TICKET, desc: 'It fits no lock but one: that of the chest which the last boss of a heroic dungeon leaves for you alone.', ways: [['Dungeons', 'mainbottom', '0']] }],
  ['I0020008', 3, 'Abyss Ticket', 'abyss_ticket2', { ...TICKET, desc: 'The same for a raid in the abyss.', ways: [from.workshop] }],
]);

addRule('guize_long', 'The Silent Barrow', [
  '<color=#F1FF57>Opening</color>',
  'The barrow opens every evening at <color=#2EEF15>eight</color> and closes at ten. Whoever is inside by then may end his fight.',
  '',
  '<color=#F1FF57>Entry</color>',
  'Each entry takes one Raid Ticket. Two entries a day are free.<br/>A group has three to five members. All of them must have reached level 15.',
  '',
  '<color=#F1FF57>Guards</color>',
  'Six guards stand in the outer rooms. Their order is up to you, but each one that falls wakes the next.',
  'The <color=#FF5A75>Hollow Guard</color> can only be hurt from behind. The <color=#FF5A75>Dusk Moths</color> follow the light: put out the braziers before you go on.',
  '',
  '<color=#F1FF57>The Barrow King</color>',
  'He calls his guards back three times. Break the seals on the floor while he does, or all of them return.',
  'At half of his health he takes up the crown. From then on his blows reach through shields.',
  '',
  '<color=#F1FF57>Rewards</color>',
  'Everyone who has struck a blow gets a share. The first victory of each week gives twice as much.',
  '<color=#2EEF15>Moon Shards can be traded.<br/>Gear from the barrow is bound to whoever picks it up.</color>',
  'If your bag is full, the rewards come by mail and wait there for seven days.',
]);

/** What every team can decide. */
const terms = [
  '<color=#F1FF57>Approval</color>',
  'You choose who comes, or whoever knows the password does. Without approval the places fill by themselves.',
  '',
  '<color=#F1FF57>Leader mode</color>',
  'The others can follow you through the whole place, and all chests stay closed until the last boss has fallen. You must have cleared it five times.',
];

/** How the bosses' loot is shared out, there and in raids. */
export const lootModes = [
  '<color=#F1FF57>Loot mode</color>',
  'Roll: everybody throws dice for what the bosses leave. Need comes first: greed wins only what nobody needs.',
  'Bid: it goes to whoever offers most, and the others share the price.',
];

addRule('createHeroFuben', 'A team of your own', [
  ...lootModes,
  'Solo: only your partners come along, and the way in costs twice as many tickets.',
  '',
  ...terms,
]);

addRule('createHeroMiJingFuben', 'A team for the Secret Realm', [
  '<color=#F1FF57>Floor</color>',
  `The first ${realm.rangeFloor1} floors are open to all. From then on you may go ${realm.addFloor2} floors further than you have been there, and from floor ${realm.rangeFloor2} on one.`,
  '',
  '<color=#F1FF57>Challenge</color>',
  'From floor 8 on you can let the rules of the season in. They make it harder, and there is a record of its own for it.',
  '',
  ...terms,
]);

addRule('commonmeeting', 'Normal dungeons', [
  'Go in alone, as often as you like: it costs nothing.',
  'On the first run of the day the bosses leave gear and experience.',
  'Once you know a place, five levels above it you can sweep it in place of that run: for gold and a <color=#2EEF15>Good Broom</color>. From ten levels above it on that is free.',
]);

addRule('heromeeting', 'Heroic dungeons', [
  'Five go in together. Each of them pays with a <color=#2EEF15>Dungeon Ticket</color>, but the first time of the day is free.',
  'The bosses are stronger, and have moves that they keep to themselves elsewhere. They leave a chest each time: the more you are, the less often it is empty, and five always find something.',
  'The last one has a chest for each of you besides. The first of the day is free, others take a <color=#2EEF15>Twisted Key</color>.',
  'Nobody there to go with? Partners fight for you, and "Match" finds a team.',
]);

addRule('meeting', 'Team Finder', [
  'These teams still have a place. The coloured signs say who is in: <color=#8BE7FF>guards</color>, <color=#2EEF15>healers</color> and <color=#FF5A75>strikers</color>.',
  'With a padlock you need the password. Others want to see you first: apply, and their leader decides.',
]);
