export const socialTexts = {
  friend_title_friend: 'Friends',
  friend_title_blackList: 'Blacklist',
  friend_online_online: 'Online',
  friend_online_offline: 'Offline',
  friend_friend_list_empty: 'Friend list is empty!',
  friend_apply_list_empty: 'No pending friend requests!',
  friend_find_list_empty: "Please enter a friend's name to search!",
  /** A member of the guild has a new rank. Values: name of the member, rank, who has given it. */
  pc_bangpai99:
    '<outline color=black width=2><color=#B850FF>%s</color> was appointed as <color=#B850FF>%s</color> by <color=#B850FF>%s</color><color=#47A4FF>%s</color></outline>',
  chat_CDtips: 'Message too frequent, please try again',
} as const;
