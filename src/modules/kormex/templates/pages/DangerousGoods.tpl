{Template {
  $classpath: "modules.kormex.templates.pages.DangerousGoods",
  $hasScript: true,
  $css: [
    "modules.kormex.pageEngine.templates.MainLayoutStyle",
    "modules.kormex.css.base.BaseApplicationPagesStyle"
  ],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var labels = moduleRes.res.dangerousGoods.label/}

{macro main()}
  <div id="dangerousLayer" style="display: none">
    <div id="mask" class="popupMask"></div>
    <div class="modal modalDangerous">
      <div class="headerPop"><div class="titlePop">${labels.dangerousGoods|escapeforhtml}</div></div>
      <div class="contentPop">
        <div class="dangerousTitle">${labels.dg_title|escapeforhtml}</div>
        <div class="dangerousParagraph">${labels.dg_forbiddenItems|escapeforhtml}</div>
        <div class="iconsCenter">
          {foreach name inArray findGoods()}
            <div class="iconSection">
              {call icon(name)/}
              <div class="iconLabel">${labels[name]|escapeforhtml}</div>
            </div>
          {/foreach}
        </div>
        <div class="dangerousParagraph">${labels.dg_fine|escapeforhtml}</div>
        <div class="dangerousParagraph">${labels.dg_exceptions|escapeforhtml}</div>
      </div>
      <div class="footerPop">
        <div class="footerButton" data-dismiss {call common.chooseTouchAction("closeDangerousGoodsPopUp", this)/}>${labels.close|escapeforhtml}</div>
      </div>
    </div>
  </div>
{/macro}

{/Template}
