/**
 * The hotel shopper's style sheet, in the application's colours. The rows of the search form are also styled by the
 * application itself.
 */
export const style = `
.hotelContainer { color: #333; font-size: 1em; }
.hotelContainer button { font-family: inherit; }
.hspSearch .cardcols { display: flex; align-items: center; }
.hspSearch .cardcols svg { display: block; margin: 0 0 0 1.2em; }
.hspSearch .cardcols > div:last-child { flex: 1; min-width: 0; }
.hspSearch input[name=city] { width: 100%; min-height: 3.57em; font-size: 1.4em; background: none; }
.hspCities { background: #fff; }
.hspCities button { display: block; width: 100%; min-height: max(44px, 3.1em); margin: 0; padding: 0.6em 0.9em 0.6em min(20%, 5.4em); border: 0; border-bottom: 1px solid #aaa; border-radius: 0; background: none; color: #333; font-size: 1.3em; text-align: left; }
.hspDays { display: flex; gap: 1px; background: #aaa; border-bottom: 1px solid #aaa; }
.hspDay { position: relative; display: grid; grid-template-columns: auto auto 1fr; align-items: center; flex: 1; column-gap: 0.4em; padding: 0.8em; background: #fff; text-transform: uppercase; }
.hspDay:focus-within { outline: 2px solid #404040; outline-offset: -2px; }
.hspDay svg { grid-row: 1 / 3; width: 2.4em; height: 2.4em; fill: #777; }
.hspCaption { grid-column: 2 / -1; padding-bottom: 0.2em; font-size: 1.1em; color: #666; text-transform: none; }
.hspLeaf { display: contents; }
.hspMonth { font-size: 1.3em; line-height: 1.2; }
.hspMonth span { display: block; font-weight: 300; color: #666; }
.hspMonth b { font-weight: 400; color: #990000; }
.hspDate { font-size: 3.2em; line-height: 1; color: #990000; }
.hspDay input { position: absolute; inset: 0; width: 100%; height: 100%; opacity: 0; }
/* A click opens the date picker only on this icon, so the icon covers the whole field. */
.hspDay input::-webkit-calendar-picker-indicator { position: absolute; inset: 0; width: 100%; height: 100%; }
.hspError:not(:empty) { padding: 0.8em; border-bottom: 1px solid #aaa; background: #fff; color: #c00; font-size: 1.2em; }
.hspCard { display: flex; align-items: center; gap: 0.8em; width: calc(100% - 1em); box-sizing: border-box; margin: 0.5em; padding: 0.7em; border: 1px solid #aaa; border-radius: 0; background: #fff; color: #333; font-size: 1em; text-align: left; white-space: normal; box-shadow: 0 0.7em 0 -0.45em rgba(0, 0, 0, 0.2); }
.hspCard b { font-size: 1.4em; font-weight: 400; line-height: 1.3; }
.hspCard img { flex: none; width: 6em; height: 6em; }
.hspHead { flex: 1; min-width: 0; }
.hspHead > *, .hspRoom span, .hspPrice > * { display: block; }
.hspStars { color: #990000; font-size: 1.1em; letter-spacing: 0.1em; }
.hspSmall { color: #666; font-size: 1.1em; line-height: 1.4; }
.hspPrice { flex: none; text-align: right; white-space: nowrap; }
.hspPrice b { color: #990000; }
.hspWarning { color: #c00; font-size: 1.1em; }
.hspFacilities { margin: 0.5em 0.9em; color: #333; font-size: 1.2em; line-height: 1.5; }
.hspRoom { flex-wrap: wrap; align-items: flex-start; }
.hspRoom > :first-child { flex: 1; min-width: 0; }
.hspChoose { width: 100%; min-height: max(44px, 2.9em); margin: 0; border: 0; border-radius: 0.2em; background: #404040; color: #fff; font-size: 1.4em; text-align: center; }
.hspTerms { display: block; }
.hspTerms p { margin: 0.6em 0 0; font-size: 1.3em; line-height: 1.5; }
.hspFilter { display: block; padding: 0 0.7em; }
.hspFilter legend { float: left; width: 100%; padding: 0.7em 0 0; color: #666; font-size: 1.2em; }
.hspFilter label { display: flex; align-items: center; clear: both; gap: 0.7em; min-height: max(44px, 2.9em); font-size: 1.4em; }
.hspFilter input { flex: none; width: 1.3em; height: 1.3em; margin: 0; accent-color: #990000; }
.hspEmpty { padding: 2em 1em; font-size: 1.4em; text-align: center; }
`;
