{Template {
  $classpath: "modules.kormex.templates.pages.BRailLocationDecoding",
  $hasScript: true,
  $templates: ["modules.kormex.templates.pages.LocationDecoding"]
}}

{macro main(pageId)}
  <div id="${pageId|escapeforhtml}-body" class="body clearfix" style="margin-top: 0">
    {@html:Template {
      classpath: "modules.kormex.templates.pages.LocationDecoding",
      data: {
        pageID: pageId,
        locationList: moduleCtrl.getLocationDecodingList()?.bRailLocationList,
        cityName: moduleCtrl.getDepartureLocation()?.cityName,
        message: moduleRes.res.locationDecoding.label.SeveralStationsFound
      }
    }/}
  </div>
{/macro}

{/Template}
