const addOutline = (text: string) => `<outline color=black width=2>${text}</outline>`;
const namePlaceholder = '<color=#B850FF>%s</color>';
const numberPlaceholder = '<color=#2EEF15>%s</color>';

export const guildTexts = {
  hanghui_notice: 'Guild Notice',
  hanghui_quit: addOutline(
    'Are you sure to exit this guild?\nAfter exiting you cannot apply to enter a new guild within <color=#FFFC00>%s</color> hours',
  ),
  hanghui_quit1: addOutline(
    'You are the only one left in the guild at present. After exiting the guild, the guild will be dissolved. Will the guild be dissolved?',
  ),
  hanghui_tanhe: addOutline(
    'Whether to consume <color=#FFFC00>%s Diamond</color> to impeach the President, if you are successful in impeachment, you will become the new President',
  ),

  /** Keys of the texts in the guild's log, by the type of an entry. */
  bangpai_diarys: [
    'bangpai_126',
    'bangpai_e170',
    'pc_bangpai99',
    'bangpai_e171',
    'bangpai_e172',
    'bangpai_e173',
    'bangpai_110',
    'bangpai_111',
    'bangpai_127',
    'bangpai_128',
    'bangpai_e174',
    'bangpai_e175',
    'bangpai_e176',
    'bangpai_129',
  ],
  bangpai_126: addOutline(`Welcome ${namePlaceholder} to join the guild`),
  /** Values: donor, number, item, contribution that the donor gets. */
  bangpai_e170: addOutline(
    `${namePlaceholder} Donation ${numberPlaceholder} %s obtained ${numberPlaceholder} Contribution`,
  ),
  bangpai_e171: addOutline(`${namePlaceholder} was kicked out of the guild by <color=#FFFC00>%s</color>`),
  bangpai_e172: addOutline(
    `${namePlaceholder} has taken over the power and become the new President of <color=#FFFC00>%s</color>`,
  ),
  bangpai_e173: addOutline(`${namePlaceholder} Exit the Guild`),
  bangpai_110: addOutline(`${namePlaceholder} Created the guild <color=#F1FF57>%s</color>`),
  /** Values: rank in the guild, name of the member, level. */
  bangpai_111: addOutline(`<color=#47A4FF>%s</color> ${namePlaceholder} Upgrade the guild to ${numberPlaceholder} Lv`),
  bangpai_127: addOutline(`Kill the BOSS <color=#FF0000>%s</color> and obtain guild funds ${numberPlaceholder}`),
  bangpai_128: addOutline('Welcome to merge the <color=#FFFC00>%s</color> guild into this guild!'),
  bangpai_e174: addOutline(
    `${namePlaceholder} donated <color=%s>%s</color> and obtained ${numberPlaceholder} Guild Gear pt`,
  ),
  bangpai_e175: addOutline(`${namePlaceholder} exchanged <color=%s>%s</color> spent ${numberPlaceholder} Gear Pts`),
  bangpai_e176: addOutline(`In order to save warehouse space, ${namePlaceholder} destroyed <color=%s>%s</color>`),
  bangpai_129: addOutline(`${namePlaceholder} destroyed <color=#FFFFFF>%s</color>`),

  /** An entry in the list of donations. Values: donor, number, item. */
  bangpai_txt1: addOutline('<color=#FFFFFF>%s donated <color=#2EEF15>%s</color> <color=#FFFFFF>%s</color></color>'),
  /** Values: name of the player who calls the guild, name of the map. */
  family_zhaojidesc: addOutline('<color=#ffcc00>%s</color> calls you to <color=#1897FE>%s</color>'),
  family_zhaoji: addOutline('Recall (%d)'),

  /** An entry in the log of a guild boss. Values: player, damage, number of small chests for it. */
  guild_tips_3: addOutline(
    "<color=#ffffff>%s cause <color=#2eef15>%s</color><color=#ffffff> DMG to the BOSS, and obtain</color> <img src='mainui_icon_07'/>x%s</color>",
  ),
  guild_tips_4: addOutline(
    '<color=#ffffff>%s cause <color=#2eef15>%s</color><color=#ffffff> DMG to the BOSS </color></color>',
  ),

  /** Value: level below which the items are destroyed. */
  onekeyGuildTxt: addOutline(
    'Destroy <color=#47a4ff>Rare</color> and <color=#ee94fe>Epic</color> items from <color=#2EEF15>%s</color>?',
  ),
} as const;
