/**
 * Builds the text of a script that reads its own address from document.currentScript, resolves the
 * picture against it and appends a linked ad to the body. It has to run as a classic script, since
 * currentScript is null in a module.
 */
const STYLE =
  'display:flex;align-items:center;justify-content:center;gap:4vmin;padding:6vmin;box-sizing:border-box;text-align:center;text-decoration:none;color:#fff;background:linear-gradient(160deg,#10243f,#206cef);font:700 6vmin system-ui,sans-serif';

/** The script of a made-up sponsor: it draws an ad where it stands. */
export const sponsorAd = (isWide: boolean): string => `{
  const { src } = document.currentScript;
  const picture = new URL('/media/products/sparring-gloves.jpg', src);
  document.body.insertAdjacentHTML('beforeend', \`<a href="https://ironbell.example/offer" style="${STYLE};flex-direction:${isWide ? 'row' : 'column'}">
    <img src="\${picture}" alt="" style="width:60vmin;height:60vmin;border-radius:4vmin">
    <span>Ironbell sparring gloves<br><small style="font-weight:400;opacity:.85">A third off for Corvane fans</small></span>
  </a>\`);
}`;
