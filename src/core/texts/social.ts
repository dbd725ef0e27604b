export const socialTexts = {
  friend_friend_list_empty: 'Friend list is empty!',
  friend_apply_list_empty: 'No pending friend requests!',
  friend_find_list_empty: "Please enter a friend's name to search!",
  chat_CDtips: 'Message too frequent, please try again',
} as const;
