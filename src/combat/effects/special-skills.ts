/** Ids of skills whose effects differ from the general rules. */
export const SpecialSkillID = {
  skill_20004: 20004,
  skill_20008: 20008,
  skill_20010: 20010,
  skill_20016: 20016,
  skill_20018: 20018,
  skill_20022: 20022,
  skill_30022: 30022,
  skill_40015: 40015,
  skill_60021: 60021,
} as const;
