/** What is told of bosses and dummies, in this order. */
export const statNames = [
  ...['HP', 'Attack', 'Armor', 'Fire Res', 'Frost Res', 'Arcane Res', 'Nature Res', 'Shadow Res', 'Holy Res'],
  ...['Armor Penetration', 'Spell Penetration', 'Ignore Armor', 'Hit', 'Dodge', 'Critical', 'Critical Res'],
  ...['Expertise', 'Parry', 'Block', 'DMG Amp', 'DMG RED'],
] as const;
