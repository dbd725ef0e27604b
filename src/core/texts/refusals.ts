export const refusalTexts = {
  tuoguanhanguping: 'Cannot perform this action while auto-battling!',
  fightingBan: 'Cannot perform this action in combat!',
  autoFightMoveTip: 'Cannot operate while auto-battling!',
  followMoveTips: 'Cannot control movement while following',
  battleHint: 'Cannot control movement before combat starts',
} as const;
