export const skillTexts = {
  skill_tips_2: 'Skills not learnt yet!',
  skill_tips_5: 'Lv Require Not Met',
  skill_tips_max_level: 'Max',
  skillEnableTip: 'This ability is not available in current version',
  skillTip1: 'The dragon draws in its breath...',
  recommendPlan: 'Rec. Set',
  customPlan: 'My Set',
} as const;
