type Size = { width: number; height: number }

/** The picture as large as 90 % of the window's width and 70 % of its height allow; all of that until it is known. */
export function pictureBox(window: Size, picture?: Size): Size {
  const room = { width: window.width * 0.9, height: window.height * 0.7 }
  if (!picture?.width || !picture.height) return room
  const ratio = picture.width / picture.height
  return room.width / ratio > room.height
    ? { width: room.height * ratio, height: room.height }
    : { width: room.width, height: room.width / ratio }
}
