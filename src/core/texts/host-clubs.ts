/** For players inside other apps, which have clubs and pages of their own. */
export const hostClubTexts = {
  wxJoinGameClub:
    '<color=#FFCC00>In the club</color> you find news before anybody else does.<br/>' +
    'Ask older players for advice, and show what you have found.<br/>' +
    'Every day brings <color=#2EEF15>small tasks with gifts</color>.',
  wxPublic1: 'Copy the name of the account.\nSearch for it, and follow it.',
  wxPublic2: 'Send it the word "gift": the answer is a code for the settings.',
};
