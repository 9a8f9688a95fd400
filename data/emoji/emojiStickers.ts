/** What can be stuck on a handwritten page. None is newer than Emoji 12, which older phones still draw. */
export const CATS = [
  {
    name: '표정',
    emoji:
      '😀 😄 😁 😆 😂 🤣 😊 ☺️ 🥰 😍 🤩 😘 😚 😋 😜 🤪 🤗 🤭 🤫 🤔 😉 😌 😎 🤓 🥳 😇 🙂 🙃 😏 😴 🥺 😢 😭 😅 😳 😮 😱 😤 😡 🤒',
  },
  { name: '사람·손', emoji: '👍 👏 🙌 🙏 👋 ✌️ 🤞 🤟 👌 ✊ 👊 🤝 💪 ✍️ 👉 👈 👀 🙆 🙋 🙇 💃 🕺 👶 👧 👦 👩 👨 👵 👴' },
  {
    name: '하트·기호',
    emoji: '❤️ 🧡 💛 💚 💙 💜 🤍 🖤 💕 💞 💓 💗 💖 💘 💝 💌 💋 💯 ✅ ❗ ❓ 💤 ⭐ 🌟 ✨ 💫 🎉 🎊 🎈 🎀 💐 🌹 🌸 ☀️ 🌙',
  },
  {
    name: '동물',
    emoji: '🐶 🐱 🐭 🐹 🐰 🦊 🐻 🐼 🐨 🐯 🦁 🐮 🐷 🐸 🐵 🐔 🐥 🐧 🕊️ 🦉 🐴 🦄 🐑 🐿️ 🦔 🐝 🦋 🐞 🐢 🐠 🐳 🐾',
  },
  {
    name: '음식',
    emoji: '🍎 🍊 🍋 🍌 🍉 🍇 🍓 🍒 🍑 🍠 🌽 🍞 🍳 🍚 🍙 🍲 🍜 🥟 🍣 🍗 🍕 🍔 🍡 🍦 🍩 🍪 🎂 🍰 🍫 🍭 ☕ 🍵 🥛 🍺 🥂',
  },
  { name: '자연·날씨', emoji: '🌱 🌿 🍀 🌳 🌲 🌴 🌵 🌷 🌻 🌼 🍁 🍂 🌈 ⛅ ☁️ ☔ ⚡ ❄️ ⛄ 🔥 🌊 ⛰️ 🌅 🌍' },
  {
    name: '물건·장소',
    emoji: '🎵 🎹 🎸 🎧 📷 🎬 📱 📚 ✏️ ✉️ 📮 🔑 ⏰ ⏳ 🕯️ 🎁 🧸 🎮 ⚽ ⚾ 🏆 🚲 🚗 🚂 ✈️ 🚀 ⛵ 🏠 🏫 ⛺ 🎡 🎓 👑 💍 👓',
  },
  { name: '돈', emoji: '💰 💵 💴 💶 💷 💸 💲 🤑 🧧 💎 💳 👛 🧾 🧮 🏦 🏧 💱 💹 📈 📉 📊 💼 🛍️ 🛒 🏷️ 🎰' },
].map(({ name, emoji }) => ({ name, emoji: emoji.split(' ') }))
