/** A line in the log of gains. The outline stays open, so that the amount can follow inside. */
const gainText = (name: string) =>
  `<outline color=black width=2><color=#ffffff>Obtain:  </color><color=#F1FF57>${name}</color>`;

/** \u200B allows a line break before the amount of a long text. */
export const gainTexts = {
  getgold1: gainText('Diamonds'),
  getgold2: gainText('Bound Diamonds'),
  getmoney1: gainText('Gold'),
  getmoney2: gainText('Bound Gold'),
  getrongyu: gainText('Honor coin'),
  getyqhz: gainText('Brave Medal'),
  getmijing: gainText('Realm coin'),
  getheilongwenzhang: gainText('Black Dragon coin'),
  getShengwang1: gainText('Highgate Rep'),
  getShengwang2: gainText('Sylvan Court Rep\u200B'),
  getShengwang3: gainText('Dwarven Holds Rep\u200B'),
  getShengwang4: gainText("Tinkers' Yard Rep\u200B"),
  getShengwang5: gainText('Lantern Order Rep\u200B'),
  getShengwang6: gainText('Moonlit Market Rep\u200B'),
  getShengwang7: gainText('Horn Keepers Rep\u200B'),
  getShengwangBl1: gainText('Ashen Hearth Rep'),
  getShengwangBl2: gainText('Fen Circle Rep'),
  getShengwangBl3: gainText('Stonehorn Clans Rep'),
  getShengwangBl4: gainText('Free Caravans Rep'),
  getYuanjing: gainText('Origin Crystal'),
  getgushentxt: gainText("Ancient Temple Lord's Insignia"),
};
