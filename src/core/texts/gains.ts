/** A line of the gains log. The amount follows it, inside the outline, which stays open for that. */
const gain = (name: string) =>
  `<outline color=black width=2><color=#ffffff>Obtain:  </color><color=#F1FF57>${name}</color>`;

/** \u200B lets a long line break before the amount. */
export const gainTexts = {
  getgold1: gain('Diamonds'),
  getgold2: gain('Bound Diamonds'),
  getmoney1: gain('Gold'),
  getmoney2: gain('Bound Gold'),
  getrongyu: gain('Honor coin'),
  getyqhz: gain('Brave Medal'),
  getmijing: gain('Realm coin'),
  getheilongwenzhang: gain('Black Dragon coin'),
  getShengwang1: gain('Highgate Rep'),
  getShengwang2: gain('Sylvan Court Rep\u200B'),
  getShengwang3: gain('Dwarven Holds Rep\u200B'),
  getShengwang4: gain("Tinkers' Yard Rep\u200B"),
  getShengwang5: gain('Lantern Order Rep\u200B'),
  getShengwang6: gain('Moonlit Market Rep\u200B'),
  getShengwang7: gain('Horn Keepers Rep\u200B'),
  getShengwangBl1: gain('Ashen Hearth Rep'),
  getShengwangBl2: gain('Fen Circle Rep'),
  getShengwangBl3: gain('Stonehorn Clans Rep'),
  getShengwangBl4: gain('Free Caravans Rep'),
  getYuanjing: gain('Origin Crystal'),
  getgushentxt: gain("Ancient Temple Lord's Insignia"),
};
