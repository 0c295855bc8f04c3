/* Lets the traveller type a place, or select a suggested or recent one. */
{Template {
  $classpath: "modules.kormex.templates.pages.Location",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.LocationStyle", "modules.kormex.templates.css.IScrollStyle"],
  $macrolibs: {
    placeRows: "modules.kormex.templates.lib.PlaceRows",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var labels = moduleRes.res.location.label/}

{macro main()}
  <div class="OnerowInput cardcols placeField">
    <div>{call svgResources.ico_location("normal")/}</div>
    <div>
      <input id="writtenLocation" type="text" value="" class="newLabelformSearch normalLocText"
        placeholder="${getLocationFieldHint()|escapeforhtml}" aria-label="${getLocationFieldHint()|escapeforhtml}"
        validators="req" errornumbers="350004"
        autocomplete="off" autocorrect="off" spellcheck="false" enterkeyhint="go" data-autofocus
        {on input { fn: "onLocationKeyUp", scope: this }/} {on keydown { fn: "onKeyDown", scope: this }/}>
    </div>
    <div class="locateMeIcon" aria-label="${labels.UseText|escapeforhtml}" {call common.chooseTouchAction("onItemSelected", this, { userInput: true })/}>
      <div class="locateMeBackGround highlight">{call svgResources.ico_locate("normal")/}</div>
    </div>
  </div>
  <div id="loginWrapper" class="scrollStyleApp">
    <div id="wrapper">
      {section {
        id: "placesLoading",
        type: "div",
        macro: "loadingSign",
        bindRefreshTo: [{ inside: data, to: "isLoading", recursive: false }]
      }/}
      {section {
        id: "sectionSuggestions",
        type: "div",
        macro: "suggestions",
        bindRefreshTo: [{ inside: data, to: "suggestions", recursive: false }]
      }/}
      {section {
        id: "furtherSuggestions",
        type: "div",
        cssClass: "furtherRows",
        macro: "furtherSuggestions",
        bindRefreshTo: [{ inside: data, to: "areAllShown", recursive: false }]
      }/}
      {section {
        id: "recentPlaces",
        type: "div",
        macro: "recentPlaces",
        bindRefreshTo: [{ inside: data, to: "suggestions", recursive: false }]
      }/}
    </div>
  </div>
{/macro}

{macro loadingSign()}
  {if data.isLoading}
    <div class="placesLoading" data-announce="${moduleRes.res.application.label.Loading|escapeforhtml}">
      <div class="rotate-animation">{call svgResources.loading("large")/}</div>
    </div>
  {/if}
{/macro}

{macro suggestions()}
  {call placeRows.rows(createPlaceRows(data.suggestions?.slice(0, visibleRowCount)), this)/}
{/macro}

{macro furtherSuggestions()}
  {if data.areAllShown}{call placeRows.rows(createPlaceRows(data.suggestions?.slice(visibleRowCount)), this)/}{/if}
{/macro}

{macro recentPlaces()}
  {var places = listOtherRecentPlaces()/}
  {if places.length}
    <div class="recentPlaces" role="heading" aria-level="2">${labels.RecentPlaces|escapeforhtml}</div>
    {call placeRows.rows(createPlaceRows(places), this)/}
  {/if}
{/macro}

{/Template}
