{Template {
  $classpath: "modules.kormex.templates.cards.cards.MoreOptionsCard",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.PopUpStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro main()}
  <div id="popup" class="modal modalLayout tripOptions" style="top: 40%" aria-label="${moduleRes.res.moreOptions.label.moreOption|escapeforhtml}">
    <div class="popup">{call popupContent()/}</div>
  </div>
{/macro}

{macro popupContent()}
  {var labels = moduleRes.res.moreOptions.label/}
  {if !kormex.appCtrl.getIsOutlookContext()}
    <div class="tripOption highlight" {call common.chooseTouchAction("addToCalClick", this)/}>
      {call svgResources.ico_addToCalendar_new("normal")/}
      <div>${labels.addToCalendar|escapeforhtml}</div>
    </div>
  {/if}
  {if isOnlyCarTripAbsent()}
    <div class="tripOption highlight" {call common.chooseTouchAction("shareTrip", this)/}>
      {call svgResources.ico_shareTrip("normal")/}
      <div>${labels.shareTrip|escapeforhtml}</div>
    </div>
  {/if}
{/macro}

{/Template}
