// In host apps the second race has another name.
const raceNames = (second: string) => ['', 'Human', second, 'Dwarf', 'Tinker', 'Ashborn', 'Fenfolk', 'Stonehorn'];

/**
 * The positions match those of `raceNames`, with an empty text at 0. `second` has to be a plural
 * here, as it starts a sentence with "were": "Elves", where `raceNames` takes "Elf".
 */
const raceDescriptions = (second: string) => [
  '',
  'Humans rebuild every wall that falls, and sing while they do it.',
  `${second} were here before the roads, and still walk beside them.`,
  'Dwarves trust stone, steel and whoever shares their table.',
  "Tinkers have never met a wheel that couldn't use a second one.",
];

export const raceTexts = {
  race: raceNames('Sylvan'),
  race_wx: raceNames('Elf'),
  raceCom: raceDescriptions('Sylvans'),
  raceCom_wx: raceDescriptions('Elves'),
  /** Value: the new race. */
  raceTransform1:
    '<outline color=black width=2><color=#ffffff>Race change to <color=#81EA5C>%s</color> pending. Confirm using <color=#81EA5C>1</color> <color=#81EA5C>[Race Change Token]</color>?</color></outline>',
  raceTransform2:
    '<outline color=black width=2>Switching to a race of another faction will replace current quests with new faction quests. Rewards remain identical—change safely.</outline>',
  vocation: ['N/A', 'Warrior', 'Mage', 'Priest', 'Rogue', 'Hunter', 'Paladin'],
  vocationCom: [
    '',
    'Warrior:\u200B\u200B Damage or protection. Wears plate, fights with Rage. Strength and Stamina.',
    '\u200B\u200BMage:\u200B\u200B Damage from afar. Wears cloth, casts with Mana. Intellect and Haste.',
    '\u200B\u200BPriest:\u200B\u200B Healing or damage. Wears cloth, casts with Mana. Intellect and Stamina.',
    '\u200B\u200BRogue:\u200B\u200B Damage at close range. Wears leather, fights with Energy. Agility and Haste.',
    '\u200B\u200BHunter:\u200B\u200B Damage from afar. Wears mail, shoots with Mana. Agility and Haste.',
    '\u200B\u200BPaladin:\u200B\u200B Protection, healing or damage. Wears plate, fights with Mana. Strength and Stamina.',
  ],
} as const;
