const ROWS = [
  // Faces
  '😀 😃 😄 😁 😆 😊 😇 🙂 😉 😌 😍 🥰 😘 😗 😙 😚 😋 😛 😜 🤪 😝 🤗 🤩 🥳 😎 🤓',
  '😺 😸 😹 😻 😽 ☺️ 🤭 😂 🤣 🙃',
  // Hands and people in motion
  '👍 👏 🙌 👊 ✊ 💪 🤝 🙏 ✌️ 🤟 🤘 👌 👋 🤙 🤲 👐 🙋 💁 🕺 💃 🏃 🚴 🏊 🧘 🤸 ⛹️',
  '🏋️ 🤾 🏄 🚣',
  // Hearts and flowers
  '❤️ 🧡 💛 💚 💙 💜 💖 💗 💓 💞 💕 💝 💘 💟 ❣️ 🤍 🤎 💌 💐 🌹 🌷 🌸 🌺 🌻 🌼 🏵️',
  '🍀 ☘️ 🌱 🌿',
  // Sparkle, celebration, sky and light
  '✨ 🌟 ⭐ 💫 🌠 🎉 🎊 🎈 🎁 🎀 🎆 🎇 🏆 🥇 🥈 🥉 🏅 🎖️ 🔥 💯 🎯 🚀 🌈 ☀️ 🌞 🌤️',
  '⛅ 🌅 🌄 🌇 🌍 🌎 🌏 🌊 💎 👑 💡 🔔 📣 🔆 🪁',
  // Animals
  '🐶 🐱 🐭 🐹 🐰 🦊 🐻 🐼 🐨 🐯 🦁 🐮 🐷 🐸 🐵 🙈 🙉 🙊 🐥 🐤 🐣 🐧 🐦 🦄 🐝 🐞',
  '🦋 🐢 🐬 🐳 🐙 🦀 🐠 🐟 🐿️ 🦔 🐕 🐩 🐈 🐇 🦆 🦜 🦢 🦩 🦦 🦥',
  // Food and beverages
  '🍎 🍏 🍊 🍋 🍌 🍉 🍇 🍓 🍑 🍒 🥝 🍍 🥭 🍯 🥐 🍞 🥞 🧇 🍰 🎂 🧁 🍩 🍪 🍫 🍬 🍭',
  '🍦 🍨 🍧 🍡 🍮 🍕 🍔 🍟 🌮 🍣 🍱 🍙 🍚 🍜 🍲 🍛 🍝 🍤 🍿 ☕ 🍵 🧃 🥤 🍹 🥂',
  // Sports and music
  '⚽ 🏀 🏈 ⚾ 🥎 🎾 🏐 🏉 🎱 🏓 🏸 ⛳ 🥊 🛹 🎳 🪀 🎮 🎨 🎤 🎧 🎼 🎵 🎶 🎹 🥁 🎷',
  '🎺 🎸 🎻',
  // Rides and beaches
  '🎠 🎡 🎢 🎪 ⛵ 🏖️ 🏝️',
  // Keepsakes
  '🧸 📸 📚 🎓',
]

/** One of these ends the title of the daily hello on home. */
export const CHEER_EMOJIS = ROWS.flatMap(row => row.split(' '))
