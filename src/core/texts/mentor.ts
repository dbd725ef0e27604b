export const mentorTexts = {
  daoshi5: 'Role is already Lv 60 - cannot earn Mentor rewards by carrying sprouts in heroic dungeons!',
  daoshi6: 'Weekly mentor reward cap reached!',
} as const;
