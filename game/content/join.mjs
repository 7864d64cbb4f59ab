// Joins the per-feature files in texts/ and configuration/ into the files that the game ships and the server serves:
// one text file for each language, and one configuration.json. Usage: node join.mjs CONTENT_FOLDER OUTPUT_FOLDER
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";

const [from, to] = process.argv.slice(2);

function fail(file, message) {
  // MSBuild reports a line of this form as a build error.
  console.error(`${file}: error: ${message}`);
  process.exit(1);
}

function readAll(folder) {
  return readdirSync(folder).filter((name) => name.endsWith(".json")).sort().map((name) => {
    const file = `${folder}/${name}`;
    try {
      return [file, JSON.parse(readFileSync(file, "utf8"))];
    } catch (error) {
      fail(file, error.message);
    }
  });
}

// One file may repeat a key, for example with different version ranges. Two files may not share one.
function claim(owners, key, file) {
  if ((owners.get(key) ?? file) !== file) fail(file, `${key} is also defined in ${owners.get(key)}`);
  owners.set(key, file);
}

function joinTexts(language) {
  const [texts, owners] = [{}, new Map()];
  for (const [file, part] of readAll(`${from}/texts/${language}`)) {
    for (const id of Object.keys(part)) claim(owners, id, file);
    Object.assign(texts, part);
  }
  return texts;
}

// Several files may add rows to one sheet. The rows follow the order of the file names.
function joinSheets() {
  const [sheets, owners] = [{}, new Map()];
  for (const [file, part] of readAll(`${from}/configuration`))
    for (const [sheet, rows] of Object.entries(part)) {
      if (!Array.isArray(rows)) fail(file, `${sheet} must be an array of rows`);
      for (const row of rows) if ("k" in row) claim(owners, `${sheet}.${row.k}`, file);
      (sheets[sheet] ??= []).push(...rows);
    }
  return { gameConfig: sheets };
}

const outputs = readdirSync(`${from}/texts`).map((language) => [`${language}_text.json`, joinTexts(language)]);
outputs.push(["configuration.json", joinSheets()]);
rmSync(to, { recursive: true, force: true });
mkdirSync(to, { recursive: true });
for (const [name, content] of outputs) writeFileSync(`${to}/${name}`, JSON.stringify(content, null, 1));
