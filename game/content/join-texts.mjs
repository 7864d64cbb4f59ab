// Joins the texts of each language, which stand in one file for each part of the game, into the one file that the game reads.
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";

const [from, to] = process.argv.slice(2);
mkdirSync(to, { recursive: true });
for (const language of readdirSync(from)) {
  const texts = {};
  for (const file of readdirSync(`${from}/${language}`).sort()) {
    const part = JSON.parse(readFileSync(`${from}/${language}/${file}`, "utf8"));
    const twice = Object.keys(part).filter((id) => id in texts);
    if (twice.length > 0) throw new Error(`${language}/${file}: ${twice.join(", ")} stands in another file, too`);
    Object.assign(texts, part);
  }
  writeFileSync(`${to}/${language}_text.json`, JSON.stringify(texts, null, 1));
}
