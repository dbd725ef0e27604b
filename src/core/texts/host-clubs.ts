/** For players in host apps, which have clubs and pages of their own. */
export const hostClubTexts = {
  wxJoinGameClub:
    'Get the latest news <color=#FFCC00>in the club</color>.<br/>' +
    'Ask other players for advice and show what you found.<br/>' +
    'Finish <color=#2EEF15>daily tasks for gifts</color>.',
  wxPublic1: 'Copy the account name.\nSearch for the account and follow it.',
  wxPublic2: 'Send the account the word "gift". You get a gift code to enter in Settings.',
};
